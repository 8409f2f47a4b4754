#pragma once

struct VHRenameUtil {
  // Whether nothing binds the current character to its name. If something does, shows what.
  static bool CheckCanRename();
};
