/** The message types as protobufjs knows them, for the tests and the benchmark of our own coder. */
import protobuf from 'protobufjs';
import { PBMsgDict } from '#framework/net/PBMsgDict';

// Without this class, the library reads long numbers as ordinary ones, like the game's own coder.
protobuf.util.Long = undefined as never;
protobuf.configure();

export const referenceTypes = new protobuf.Root();

for (const [type, fields] of Object.entries(PBMsgDict)) {
  const reference = new protobuf.Type(type);
  for (const [number, name, fieldType, label] of fields) {
    const unique = reference.fields[name] ? `${name}${number}` : name;
    const options = label === 'repeated' ? { packed: false } : undefined;
    reference.add(new protobuf.Field(unique, number, fieldType, label, undefined, options));
  }
  referenceTypes.add(reference);
}
referenceTypes.resolveAll();
