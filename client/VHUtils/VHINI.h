#pragma once

#include <map>
#include <string>
#include <string_view>

// Reads texts of "[section]" and "key = value" lines; '#' starts a comment. Names of sections and
// keys are kept in lower case.
class VHINI {
 public:
  void Load(std::string_view txt);
  void LoadFromResource(std::string_view resPath);
  void LoadFromBundle(std::string_view bundleName, std::string_view assetName);

  // Empty when there is none. The names are given in lower case.
  std::string GetVal(std::string_view section, std::string_view key) const;

  static std::string_view RemoveUTF8BOM(std::string_view text);

 private:
  using Section = std::map<std::string, std::string, std::less<>>;
  std::map<std::string, Section, std::less<>> _INI;
};
