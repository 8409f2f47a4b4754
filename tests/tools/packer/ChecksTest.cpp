/*
 * Gives the packer's checks small contents with one or more known faults and looks for the
 * expected problems. Each check takes a content and adds sentences to a list, so an empty list
 * means that it found nothing wrong. Tables, other assets and texts have a check each, and a last
 * case covers the search for text numbers in source code, whose results the text check takes as
 * uses.
 */
#include "tools/packer/Checks.h"

#include <doctest/doctest.h>

#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHServerNameDataTable.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "engine/graphics/Png.h"
#include "tests/engine/content/Samples.h"

using engine::AssetType;

// The problems of a content with this one asset more.
static std::vector<std::string> Check(engine::ContentCheck check, engine::Content content,
                                      const std::string& bundle, AssetType type,
                                      const std::string& name, const std::string& bytes) {
  // The content was passed by value, so the caller's stays as it was and can serve for the next
  // case. An asset of the same type and name is replaced.
  content[bundle][{type, name}] = bytes;
  std::vector<std::string> problems;
  check(content, problems);
  return problems;
}

// A part of a problem is enough, so the cases needn't repeat whole sentences.
static bool Names(const std::vector<std::string>& problems, std::string_view text) {
  for (const auto& problem : problems)
    if (problem.find(text) != problem.npos) return true;
  return false;
}

TEST_CASE("a table that the client can't read is refused, by file, row and column") {
  // What the tables below may refer to: a sound bundle that is there but empty, and an atlas with
  // the single sprite axe.
  const engine::Content content = {
      {"data_kr", {}},
      {"sound@a", {}},
      {"ui@texture@atlas",
       {{{AssetType::Atlas, "items"}, R"({"texture": "t", "sprites": {"axe": {}}})"},
        {{AssetType::Texture, "t"}, RedBluePng()}}}};
  struct Case {
    const char *bundle, *asset, *text, *problem;
  };
  // Rows count from 1 with the header as the first, columns from 0. In the icon table, the line
  // "6,items,bow" is therefore row 3, and bow stands in column 2.
  const Case cases[] = {
      {"data_kr", "chat_info", "k,a,b,c,d,e,f,g\n1,1,1,1,1,1,1,1\n2,x,1,1,1,1,1,1\n",
       "ERROR(3)!! chat_info, column 1 ("},
      {"data_kr", "npc_info", "k\n0\n", "ERROR(2)!! VHNPCDataTable.Setup> Invalid index(0)!!"},
      {"localization@string_table", "str_table_thai", "id,text\n5,a\nx,b\n",
       "localization@string_table/str_table_thai: VHStringTable.Load> Invalid id - x"},
      {"data_client", "asset_info_sound", "id,asset,bundle\n5,hit,sound@a\n6,hit,sound@later\n",
       "data_client/asset_info_sound, row 2: column 1 names hit, which sound@a lacks"},
      {"data_client", "asset_info_ui", "id,asset,bundle\n1000,hud,sound@a\n",
       "data_client/asset_info_ui, row 2: column 1 names hud, which sound@a lacks"},
      {"data_client", "asset_info_icon", "id,atlas,sprite\n5,items,axe\n6,items,bow\n",
       "data_client/asset_info_icon, row 3: column 2 names the sprite bow, which items lacks"},
  };
  for (const auto& [bundle, asset, text, problem] : cases) {
    const auto problems = Check(CheckTables, content, bundle, AssetType::Text, asset, text);
    INFO(problem);
    CHECK(Names(problems, problem));
    // The entries in this place are good ones, such as the sprite axe, and must not be reported
    // along with the bad ones.
    CHECK(!Names(problems, "row 2: column 2"));
    CHECK(!Names(problems, "not_yet"));
    // Expected in every case, since none of the contents has a row 84 in asset_info_ui, not even
    // the one that brings that table.
    CHECK(Names(problems, "The dialog INDICATOR, 84, has no row in asset_info_ui"));
  }
}

TEST_CASE("a layout or asset that the client would stumble over is refused") {
  struct Case {
    AssetType type;
    const char *bytes, *problem;  // null: none
  };
  // The asset is always named a in bundle b, which is why the problems begin with "b/a".
  const Case cases[] = {
      {AssetType::Template, R"({"Image": {"radius": 3}, "children": [{"use": "box"}]})", nullptr},
      {AssetType::Template, R"({"NoSuchThing": {}})", "b/a: \"Object\" has the unknown component"},
      {AssetType::Template, R"({"Image": {"no_field": 1}})", "Image has no field no_field"},
      {AssetType::Template, R"({"use": "none"})", "no layout \"none\" to use"},
      {AssetType::Scene, R"({"Renderer": {"materials": ["b/material/none"]}})",
       "b/a: \"Object\": Renderer names b/material/none as its materials"},
      {AssetType::Atlas, R"({"texture": "none", "sprites": {"axe": {}}})",
       "b/a: the sprite axe has no texture"},
      {AssetType::Material, R"({"texture": "none"})", "b/a: no texture none"},
      {AssetType::Texture, "x", "b/a: no PNG picture"},
      {AssetType::Sound, "x", "b/a: no sound"},
      {AssetType::Clip, "{}", "b/a: a clip without a length"},
      {AssetType::NavMesh, "x", "b/a holds no navigation mesh"},
      {AssetType::Mesh, "{}", "b/a: a mesh needs triangles"},
  };
  // Gives the first case its layout: "box" is found as ui/style/box among the built-in ones, while
  // "none" is not.
  const engine::Content content = {{"builtin", {{{AssetType::Template, "ui/style/box"}, "{}"}}}};
  for (const auto& [type, bytes, problem] : cases) {
    CAPTURE(bytes);
    const auto problems = Check(CheckAssets, content, "b", type, "a", bytes);
    // Just one problem for each bad asset, so a fault must not bring further complaints after it.
    CHECK(problems.size() == (problem ? 1 : 0));
    if (problem) CHECK(Names(problems, problem));
  }

  engine::Texture picture;
  picture.width = picture.height = 9;
  // Four bytes for each of the 81 pixels, 324 in all.
  picture.pixels.assign(9 * 9 * 4, 50);
  // A PNG ends with an IEND chunk of 12 bytes, so the cut takes that and 12 bytes before it. The
  // signature at the start remains, so the picture has to be refused as damaged, not as something
  // other than a PNG.
  const std::string whole = engine::PackPng(picture), cut = whole.substr(0, whole.size() - 24);
  CHECK(Check(CheckAssets, content, "b", AssetType::Texture, "a", whole).empty());
  CHECK(Names(Check(CheckAssets, content, "b", AssetType::Texture, "a", cut), "b/a: a damaged"));
}

TEST_CASE("every text that something shows is there, whole in three languages") {
  // Builds the bundle with the tables of all three languages; the header is added here, so the
  // callers give only the rows.
  const auto texts = [](const std::string& eng, const std::string& kor, const std::string& thai) {
    const auto file = [](const char* language) {
      return std::pair(AssetType::Text, std::string("str_table_") + language);
    };
    return engine::BundleContent{{file("eng"), "id,text\n" + eng},
                                 {file("kor"), "id,text\n" + kor},
                                 {file("thai"), "id,text\n" + thai}};
  };
  const auto check = [](engine::Content content, const std::vector<TextUse>& uses) {
    std::vector<std::string> problems;
    CheckTexts(content, uses, problems);
    return problems;
  };
  using Problems = std::vector<std::string>;

  // Other words, another order, other leading zeros and no text in any language are fine.
  engine::Content content = {
      {"localization@string_table",
       texts("1,{0} of {1:D2}\n2,", "1,{1}-{0}\n2,", "1,{0}{1:D2}\n2,")},
      {"builtin",
       {{{AssetType::Text, "localization/string_table/def_str_table_eng"}, "id,text\n3,x\n"},
        {{AssetType::Template, "label"}, R"({"children": [{"VHUILocalize": {"Key": 1}}]})"}}}};
  // Text 3 is built in for English only, so it lacks in the other two. Text 1 passes with its
  // placeholders swapped, and text 2 passes because it's empty in all three.
  CHECK(check(content, {{"Dlg.cpp", 2}}) ==
        Problems{"text 3 lacks in kor", "text 3 lacks in thai"});

  // Text 1 uses {1} in Korean where the others have {0}. In text 2 the number is the same, but n0
  // is left out; unlike leading zeros, that difference counts.
  content = {{"localization@string_table",
              texts("1,{0}\n2,{0:n0}\n", "1,{1}\n2,{0}\n", "1,{0}\n2,{0:n0}\n")},
             {"data_kr", {{{AssetType::Text, "npc_info"}, ""}}},
             {"ui@a", {{{AssetType::Scene, "s"}, R"({"Label/VHUILocalize": 10})"}}}};
  VH_SERVER_NAME_DATA server;
  server.mNameID = 20;
  // Written with the client's own description of the table, so the number lands in the column
  // where the check looks for it.
  content["data_kr"][{AssetType::Text, std::string(VHServerNameDataTable::File.info.asset)}] =
      WriteTable(VHServerNameDataTable::File, std::vector{server});
  // The lists are compared whole, so the order counts as well: the texts themselves, then uses in
  // code, in layouts and in tables. The scene gives its number directly, without a Key.
  CHECK(check(content, {{"Dlg.cpp", 1}, {"Dlg.cpp", 30}}) ==
        Problems{"text 1 has other placeholders in kor", "text 2 has other placeholders in kor",
                 "Dlg.cpp: no text 30", "ui@a/s: no text 10", "server_name: no text 20"});
}

TEST_CASE("the texts that code names are found") {
  // A number counts if it ends in _str or is passed to VHStringTable::Get, with or without blanks
  // around it. The plain 99154 and the 5 in a bare Get are left out.
  const auto uses = FindTextsInCode(
      "constexpr int kFull = 10388_str, kItem = 99154;\n"
      "Show(VHStringTable::Get(10227)); Get(5); VHStringTable::Get( 7 );",
      "Dlg.cpp");
  std::vector<int> ids;
  for (const TextUse& use : uses) ids.push_back(use.id);
  CHECK(ids == std::vector{10388, 10227, 7});
}
