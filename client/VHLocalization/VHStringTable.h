#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// Every text that the user sees, by number, in the current language (VHAppOption::Language).
class VHStringTable {
 public:
  static std::string Get(int id);  // never fails: "5_!S" for a text that is missing
  static std::string GetNicknameReplaceString(int id);  // with the player's name for "[UserName]"
  static int GetKey(std::string_view txt);              // 0: no such text
  static void Set(int id, std::string str);

  static void Init();     // only the built-in texts
  static void RESetup();  // those of the bundle over the present ones

  // The file of the current language or, without one, the English file.
  static void LoadFromResource();
  static void LoadFromBundle();
  static std::optional<std::string> LoadFromResource(int language);
  static std::optional<std::string> LoadFromBundle(int language);
  // A line is a number, a comma and the text. The first line holds the titles.
  static void Load(const std::optional<std::string>& asset);
  static void Read(std::string_view asset,
                   const std::function<void(int id, std::string text)>& add);
  static void Editor_ClearEmptyStringDic() {}  // lists of an editor, which the game doesn't keep

 private:
  struct Entry {
    int id;
    std::string text;
  };
  static std::vector<Entry> _Entries;  // in the order of the files
  static std::unordered_map<int, std::size_t> _IndexOf;
};
