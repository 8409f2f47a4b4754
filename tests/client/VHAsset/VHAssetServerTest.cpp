/*
 * Checks how assets are found in open bundles and become tables, textures, clips, objects and
 * screens. A test starts a Server, packs small bundles with OpenPacked and hands them over by name
 * with SetBundle. A table that is read from a bundle needs its Setup after that, and before the
 * calls that look up its ids. Bundles and class maps are static, so ~Server clears the asset
 * server, and a test that fills the maps empties them itself.
 */
#include "client/VHAsset/VHAssetServer.h"

#include <doctest/doctest.h>

#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHAssetDataTable/VHIconDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHPCAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "client/VHLocalization/VHLocalization.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Log.h"
#include "engine/ui/Widgets.h"
#include "tests/engine/content/Samples.h"

using engine::AssetType;
using engine::GameObject;

namespace {

class TestDlg : public engine::Component {
 public:
  // A screen that has no template gets its children from the fields visited here.
  void Fields(engine::FieldVisitor& f) { f(FIELD(_CloseBtn)); }
  engine::Ref<engine::Button> _CloseBtn;
};
COMPONENT(TestDlg);

// The members are ready before Initialize runs, and Clear runs before they are destroyed, so the
// asset server is cleared while its engine still exists.
struct Server {
  engine::Engine engine;
  engine::LogCapture log;
  Server() { VHAssetServer::Initialize(engine); }
  ~Server() { VHAssetServer::Clear(); }
};

}  // namespace

TEST_CASE("tables and texts are read from the open bundles") {
  Server server;
  VHAssetServer::SetBundle(
      "data_client",
      OpenPacked({{{AssetType::Text, "asset_info_icon"}, "id,atlas,sprite\n500007,marks,seven\n"},
                  {{AssetType::Text, "z005_portal_info"}, "id\n"}}));
  VHAssetServer::SetBundle(
      "localization@string_table",
      OpenPacked({{{AssetType::Text, "str_table_eng"}, "id,text\n7,seven\n"}}));
  VHAssetServer::SetBundle("texture@guild_mark",
                           OpenPacked({{{AssetType::Texture, "seven"}, RedBluePng()}}));
  VHIconDataTable::Setup();
  // Mark 7 leads to row 500007, whose sprite "seven" is the name of the texture. There is no row
  // for 8.
  CHECK(VHAssetServer::LoadGuildMarkTexture(7));
  CHECK(!VHAssetServer::LoadGuildMarkTexture(8));
  // The zone number is padded to three digits, so 5 asks for z005_portal_info.
  CHECK(VHAssetServer::LoadPortalData(5));
  CHECK(!VHAssetServer::LoadPortalData(6));
  VHLocalization::RESetup();
  CHECK(VHStringTable::Get(7) == "seven");

  VHAssetServer::SetBundle("", {});
  CHECK(server.log.Contains("VHAssetServer.SetBundle> Invalid bundle name!!"));
  VHAssetServer::Clear();
  CHECK(!VHAssetServer::FindBundle("data_client"));
  // The icon table was set up before, but without the bundle its row leads to no texture.
  CHECK(!VHAssetServer::LoadGuildMarkTexture(7));
}

TEST_CASE("motions of one id but of two characters stay apart") {
  Server server;
  const auto clip = [](const char* length) { return std::string(R"({"length": )") + length + "}"; };
  VHAssetServer::SetBundle("character@c_001_002_motion",
                           OpenPacked({{{AssetType::Clip, "a_9118"}, clip("1")}}));
  VHAssetServer::SetBundle("character@c_002_001_motion",
                           OpenPacked({{{AssetType::Clip, "a_118"}, clip("2")}}));
  // Tribe and gender choose the bundle, so 1 and 2 lead to c_001_002_motion. The clips differ in
  // length, which tells the one that came back.
  const auto length = [](int tribe, int gender, int motion) {
    const VH_PC_ANIM_DATA* data;
    VHPCAnimDataTable::TRY_GET_PC_ANIM_DATA(tribe, gender, motion, data);
    return VHAssetServer::GetPCAnimClip(data)->length;
  };
  CHECK(length(1, 2, 9118) == 1);
  CHECK(length(2, 1, 118) == 2);
  CHECK(!VHAssetServer::GetPCAnimClip(nullptr));
}

TEST_CASE("objects are copies of their templates, and failures say which is missing") {
  Server server;
  VHAssetServer::SetBundle(
      "monster@m_007",
      OpenPacked({{{AssetType::Template, "m_007_001_object"}, R"({"name": "Wolf"})"}}));
  // Both numbers are padded: 7 and 1 lead to the bundle monster@m_007 and in it to the template
  // m_007_001_object.
  GameObject* wolf = VHAssetServer::CreateMonsterObj(7, 1);
  REQUIRE(wolf);
  CHECK(wolf->IsActive());
  CHECK(wolf != VHAssetServer::CreateMonsterObj(7, 1));
  CHECK(!VHAssetServer::CreateMonsterObj(7, 2));
  CHECK(!VHAssetServer::CreatePCPartObj(1, false, 2, 3, 4));
  CHECK(!VHAssetServer::CreateUIObj(99));
  CHECK(!VHAssetServer::CreateDropItem(VHEnum::E_DROP_ITEM::D_EGG));
  // The lines must come in this order. A missing monster or part gives one line, from the Create
  // call; an id that has no table row gives two, the first from the Load call beneath it. The drop
  // item appears by number in one and by name in the other.
  CHECK(server.log.Lines() ==
        std::vector<std::string>{
            "VHAssetServer.CreateMonsterObj> Failed to LoadMonsterObj(007, 002)!!",
            "VHAssetServer.CreatePCPartObj> Failed to LoadPCPartObj(001, False, 002, 003, 004)!!",
            "VHAssetServer.LoadUIObj> UIAssetData(99) not found!!",
            "VHAssetServer.CreateUIObj> Failed to LoadUIObj(99)!!",
            "VHAssetServer.LoadDropItem> DropItemData(25) not found!!",
            "VHAssetServer.CreateDropItem> Failed to LoadDropItem(D_EGG)!!"});
}

TEST_CASE("a screen that nobody drew is made from its fields") {
  Server server;
  VHAssetServer::SetBundle(
      "data_client",
      OpenPacked({{{AssetType::Text, "asset_info_ui"}, "id,asset,bundle\n5,dlg,ui\n"}}));
  VHUIAssetDataTable::Setup();
  // Both maps give the class to build when there is no template, one by the id of the screen, the
  // other by its resource path. Row 5 names the bundle ui, which isn't open yet, so this class is
  // used.
  VHAssetServer::UIClasses[5] = "TestDlg";
  VHAssetServer::ResourceUIClasses["ui/prefab/test"] = "TestDlg";
  GameObject& parent = GameObject::Create("Parent");
  const auto* dlg = VHAssetServer::CreateUIObj<TestDlg>(5);
  REQUIRE(dlg);
  // Nobody drew a button; it was made because Fields names it.
  CHECK(dlg->_CloseBtn);
  dlg = VHAssetServer::CreateUIObjFromResource<TestDlg>("ui/prefab/test", &parent);
  REQUIRE(dlg);
  CHECK(dlg->Owner().Parent() == &parent);

  // A drawn one goes first; what it lacks is added.
  VHAssetServer::SetBundle(
      "ui", OpenPacked({{{AssetType::Template, "dlg"}, R"({"name": "Drawn", "TestDlg": {}})"}}));
  dlg = VHAssetServer::CreateUIObj<TestDlg>(5);
  CHECK(dlg->Owner().Name() == "Drawn");
  CHECK(dlg->_CloseBtn);
  // The maps are static and would still offer TestDlg to later tests.
  VHAssetServer::UIClasses.clear();
  VHAssetServer::ResourceUIClasses.clear();
}

TEST_CASE("the target's outline comes last among a renderer's materials, and goes at once") {
  Server server;
  auto& renderer = GameObject::Create("Target").AddComponent<engine::Renderer>();
  VHAssetServer::LoadDefAssets();
  // Without the material bundle there is no outline to load, which costs one line in the log.
  CHECK(server.log.Lines().size() == 1);
  VHAssetServer::AddTargetMaterial(&renderer);
  CHECK(renderer.SharedMaterials().size() == 1);

  VHAssetServer::SetBundle(
      "material", OpenPacked({{{AssetType::Material, "outline"}, R"({"kind": "outline"})"}}));
  VHAssetServer::LoadDefAssets();
  VHAssetServer::AddTargetMaterial(&renderer);
  VHAssetServer::AddTargetMaterial(&renderer);
  VHAssetServer::AddTargetMaterial(nullptr);
  // Two calls add two entries, 1 + 2 = 3: an outline that is already there doesn't stop a second
  // one, and the null renderer is ignored.
  CHECK(renderer.SharedMaterials().size() == 3);
  CHECK(renderer.SharedMaterials().back() == VHAssetServer::TargetMat);
  VHAssetServer::RemoveTargetMaterial(&renderer);
  // One removal takes out every copy, from 3 back to 1.
  CHECK(renderer.SharedMaterials().size() == 1);
}
