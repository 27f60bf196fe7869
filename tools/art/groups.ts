import type { ArtJob, ContactSheet } from './job';

interface Group {
  jobs(): Promise<{ jobs: ArtJob[] }>;
  sheets?(): Promise<{ sheets: ContactSheet[] }>;
}

/** Groups of pictures. The scripts of each are imported on demand, because a worker thread needs only some of them. */
const groups: Record<string, Group> = {
  figures: { jobs: () => import('./figures/jobs'), sheets: () => import('./figures/sheets') },
  maps: { jobs: () => import('./maps/jobs'), sheets: () => import('./maps/sheets') },
  scenes: { jobs: () => import('./scenes/jobs'), sheets: () => import('./scenes/sheets') },
  icons: { jobs: () => import('./icons/jobs'), sheets: () => import('./icons/sheets') },
  effects: { jobs: () => import('./effects/jobs'), sheets: () => import('./effects/sheets') },
  numbers: { jobs: () => import('./numbers/jobs'), sheets: () => import('./numbers/sheets') },
  fonts: { jobs: () => import('./fonts/jobs') },
  music: { jobs: () => import('./music/jobs') },
};

export const groupNames = Object.keys(groups);

/** Returns the jobs of a group of pictures. The name of each job begins with that of the group. */
export async function jobsOf(group: string): Promise<ArtJob[]> {
  const { jobs } = await groupNamed(group).jobs();
  return jobs.map((job) => ({ ...job, name: `${group}/${job.name}` }));
}

/** Returns the contact sheets of a group. */
export async function sheetsOf(group: string): Promise<ContactSheet[]> {
  return (await groupNamed(group).sheets?.())?.sheets ?? [];
}

function groupNamed(name: string): Group {
  const group = groups[name];
  if (!group) throw new Error(`No group "${name}"; there are ${groupNames.join(', ')}`);
  return group;
}
