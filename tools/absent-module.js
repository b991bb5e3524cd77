// In place of an optional package that is installed and not wanted: who asks for it learns that it isn't there.
throw new Error('This package is left out of the app');
