import { withNativeProjects } from '../nativeProjects';
import { command } from '../tools';
import { androidFaults } from './android';
import { findCompilers } from './compilers';
import { iosFaults } from './ios';

/**
 * Type-checks the native code that is the app's own: the WeChat library, which `patches/` mends, and what Expo makes for
 * each edition. What isn't in `node_modules` has stand-ins: when new code uses more of a phone's system, add its signature.
 */
command(async () => {
  const compilers = await findCompilers();
  const faults = await withNativeProjects((projects) =>
    [...androidFaults(projects, compilers), ...iosFaults(projects, compilers)].join(''),
  );
  if (faults) throw new Error(faults);
  console.log('The native code of both phones fits.');
});
