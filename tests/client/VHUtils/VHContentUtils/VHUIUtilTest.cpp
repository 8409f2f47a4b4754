/*
 * Sets an image's icon by number, with tables and bundles built in memory. The number leads to a
 * row, the row to an atlas and a sprite name, and a miss at any step must keep the former sprite
 * and write to the log. The log's lines show how far each call came.
 */
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

#include <doctest/doctest.h>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHAssetDataTable/VHIconDataTable.h"
#include "engine/base/Log.h"
#include "tests/engine/content/Samples.h"

TEST_CASE("an image shows an icon, or what it showed before") {
  engine::Engine engine;
  engine::LogCapture log;
  VHAssetServer::Initialize(engine);
  // Row 8 names a sprite that the atlas below lacks, and row 9 an atlas that no bundle holds.
  VHAssetServer::SetBundle(
      "data_client", OpenPacked({{{engine::AssetType::Text, "asset_info_icon"},
                                  "id,atlas,sprite\n7,marks,seven\n8,marks,eight\n9,none,x\n"}}));
  VHAssetServer::SetBundle(
      "ui@texture@atlas",
      OpenPacked({{{engine::AssetType::Texture, "marks"}, RedBluePng()},
                  {{engine::AssetType::Atlas, "marks"},
                   R"({"texture": "marks", "sprites": {"seven": {"area": [0, 0, 1, 1]}}})"}}));
  VHIconDataTable::Setup();

  auto& image = engine::GameObject::Create("Icon").AddComponent<engine::Image>();
  VHUIUtil::SetImageSprite(&image, 7);
  CHECK(log.Lines() == std::vector<std::string>());
  const auto seven = image.sprite;
  REQUIRE(seven);
  const engine::Color red{1, 0, 0, 1};
  // The colour is set although 6 has no row, and the later calls on this image pass none and leave
  // it red.
  VHUIUtil::SetImageSprite(&image, 6, red);
  VHUIUtil::SetImageSprite(&image, 8);
  VHUIUtil::SetImageSprite(&image, 9);
  VHUIUtil::SetImageSprite(nullptr, 7, red);
  CHECK(image.sprite == seven);
  CHECK(image.color == red);
  CHECK(log.Lines() ==
        std::vector<std::string>{"VHUIUtil.SetImageSprite> ICON_DATA(6) not found!!",
                                 "VHUIUtil.SetImageSprite> Failed to GetSprite(marks, eight)!!",
                                 "VHUIUtil.GetSprite> Atlas(none) not found!!",
                                 "VHUIUtil.SetImageSprite> Failed to GetSprite(none, x)!!",
                                 "VHUIUtil.SetImageSprite> Image(7) is null!!"});
  VHAssetServer::Clear();
}
