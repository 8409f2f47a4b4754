/*
 * Fills the tables that list assets by number: layouts, icons, buff icons, sounds, effects and
 * dropped items. MakeCatalogs builds the rows of each table and hands them to the World with Put
 * under the file name of that table. The rows of icons, sounds and effects come from functions
 * shared through the header, so the makers of the assets can work from the very list the tables
 * hold. Rows elsewhere refer to these numbers, such as the icons of skills, the pictures of NPCs
 * and the sounds of attacks, so a number changed here has to change there too.
 */
#include "tools/content/Catalogs.h"

#include "client/VHDataTable/VHAssetDataTable/VHBuffIconDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHDropItemAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "client/VHDefine/VHAssetID/VHSoundID.h"
#include "engine/base/Format.h"
#include "tools/content/Characters.h"
#include "tools/content/ItemSigns.h"
#include "tools/content/Items.h"
#include "tools/content/Lands.h"
#include "tools/content/MenuIcons.h"

using engine::Format;

static void MakeLayouts(World& world) {
  // The table is sorted by id and each id stands once; a new layout needs an unused id, and its
  // name has to be that of the asset in the bundle ui@layout.
  static constexpr struct {
    int id;
    const char* name;
  } kLayouts[] = {
      {1, "battle"},
      {20, "character"},
      {40, "forge"},
      {60, "friend"},
      {70, "buff"},
      {80, "hot_key_register"},
      {81, "revive"},
      {82, "tutorial"},
      {83, "attend_check"},
      {84, "indicator"},
      {85, "battle_pass"},
      {86, "cumulative_event"},
      {87, "attend_check_seven"},
      {88, "gacha"},
      {100, "rank_other_guild_info"},
      {101, "guild_create"},
      {102, "guild"},
      {120, "inventory"},
      {121, "inventory_storage"},
      {125, "inventory_trade"},
      {140, "mail"},
      {160, "option"},
      {161, "auto_hunting_option"},
      {170, "pet"},
      {180, "party_default_option_setting"},
      {181, "party_searching"},
      {200, "rank"},
      {201, "store"},
      {220, "skill"},
      {225, "auction"},
      {240, "tribe_storage"},
      {241, "tribe_submaster_info"},
      {242, "tribe_vote"},
      {243, "tribe_change"},
      {260, "zone_warp"},
      {280, "qigong"},
      {300, "compose"},
      {320, "surprise_store"},
      {340, "collection"},
      {360, "eventrank"},
      {1000, "game_hud"},
      {1001, "top_menu_bar"},
      {1002, "pc_info_bar"},
      {1003, "monster_info_bar"},
      {1004, "npc_info_bar"},
      {1010, "battle_fx_hit"},
      {1011, "battle_fx_critical_hit"},
      {1012, "battle_fx_damage"},
      {1013, "battle_fx_exp"},
      {1014, "battle_fx_kill"},
      {1015, "battle_fx_jumhahyeol"},
      {1016, "battle_fx_hahyeol"},
      {1017, "battle_fx_miss"},
      {1018, "battle_fx_kill_npc"},
      {1019, "battle_fx_reflect"},
      {1020, "battle_fx_reflect_hit"},
      {1021, "battle_fx_silver"},
      {1101, "bimu_ui"},
      {1200, "zone_info_dlg"},
      {1300, "war_ui_zone38"},
      {1301, "war_ui_zone49"},
      {1302, "war_ui_tribe_stone"},
      {1303, "war_ui_zone160"},
      {1304, "war_ui_zone91"},
      {1305, "war_ui_zone451"},
      {1306, "war_ui_zone801"},
      {1307, "war_ui_zone481"},
      {1308, "war_ui_zone601"},
      {1999, "power_save_panel"},
      {2000, "field_auction_panel"},
  };
  std::vector<VH_ASSET_DATA> rows;
  for (const auto& [id, name] : kLayouts) rows.push_back({id, name, "ui@layout"});
  world.Put(VHUIAssetDataTable::File, rows);
}

std::vector<VH_ICON_DATA> IconRows() {
  std::vector<VH_ICON_DATA> rows;
  // The asset's name is made of the atlas and the id, so icon 5000 of the atlas shop is called
  // shop_5000.
  const auto icon = [&](const char* atlas, int id) {
    rows.push_back({id, atlas, Format("{0}_{1}", atlas, id)});
  };
  // Both ends are included: 5000 to 5005 gives six icons.
  const auto icons = [&](const char* atlas, int first, int last) {
    for (int id = first; id <= last; ++id) icon(atlas, id);
  };
  for (int sort = 1; sort <= static_cast<int>(VHEnum::E_ITEM_SORT::GACHA); ++sort) {
    // The numbers of the sorts have gaps, and a gap must not get icons.
    if (!IsItemSort(sort)) continue;
    for (int grade = 1; grade <= 4; ++grade) {
      icon("item", ItemIcon(VHEnum::E_ITEM_SORT(sort), VHEnum::E_ITEM_GRADE(grade)));
    }
  }
  icons("item", PotionIcon(false, 0), PotionIcon(false, 2));
  icons("item", PotionIcon(true, 0), PotionIcon(true, 2));
  icons("item", kReturnIcon, kTravelIcon);
  // Takes the run from the first sign at grade 1 to the last sign at the highest grade, so
  // SignIcon has to number them without gaps.
  icons("item", SignIcon(0, 1), SignIcon(kNumSigns - 1, kNumGrades));
  for (const Skill& skill : Skills()) icon("skill", SkillIcon(skill.index));
  // The plain attack is added by hand because Skills() holds only what can be learned; MakeSkills
  // does the same for its row.
  icon("skill", SkillIcon(kPlainAttack));
  // MakeNPCs gives an NPC the picture 4000 + model, with models counted from 1, so this range
  // covers each model.
  icons("npc", 4001, 4000 + kNumNPCModels);
  icons("shop", 5000, 5005);
  icons("mark", 100001, 100005);  // portals and quests
  icons("mark", 500000, 500025);  // guild marks
  // Three marks for each of the three tribes, for example 510001 to 510003 for the first.
  for (const int tribe_icons : {510001, 520001, 530001})
    icons("mark", tribe_icons, tribe_icons + 2);
  icons("ui", 600001, 600003);  // gold, silver, kill points
  icons("ui", 610001, 610002);
  // MakeIcons shares these 21 icons out among the buff slots; its limits have to move along with
  // this range.
  icons("buff", 620009, 620029);
  icons("buff", 630001, 630016);
  for (const int buff : {1290, 1362, 1378, 1556}) icon("buff", buff);
  icons("ui", 640000, 640002);  // flags
  // The last icon is included, hence the - 1.
  icons("ui", kFirstMenuIcon, kFirstMenuIcon + kNumMenuIcons - 1);
  icons("ui", 710007, 710008);
  return rows;
}

static void MakeIcons(World& world) {
  world.Put(VHIconDataTable::File, IconRows());
  std::vector<VH_BUFF_ICON_DATA> buffs;
  for (int tribe = 1; tribe <= VHBuffIconDataTable::MAX_NUM_TRIBES; ++tribe) {
    for (int slot = 0; slot < VHBuffIconDataTable::MAX_NUM_BUFFS; ++slot) {
      // Slot 0 gets 620009 and slot 20 gets 620029. A higher slot stays at 620029, as IconRows
      // lists no icon of this run beyond it.
      buffs.push_back({tribe, slot, std::min(620009 + slot, 620029)});
    }
  }
  world.Put(VHBuffIconDataTable::File, buffs);
}

std::vector<VH_SOUND_DATA> SoundRows() {
  // MakeMotions gives attacks the sound 1 + gender, which is 2 or 3, so these two ids must stay as
  // they are.
  std::vector<VH_SOUND_DATA> sounds = {{2, "attack_1", "sound@effect"},
                                       {3, "attack_2", "sound@effect"},
                                       {30, "hurt", "sound@effect"}};
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (int gender = 1; gender <= 2; ++gender) {
      // The id comes from the client's own function, so table and client can't disagree; the name
      // for tribe 2 and gender 1 is run_2_1.
      sounds.push_back({VHSoundID::GetPCFastRunSoundID(tribe, gender),
                        Format("run_{0}_{1}", tribe, gender), "sound@effect"});
    }
  }
  return sounds;
}

std::vector<VH_EFFECT_DATA> EffectRows() {
  std::vector<VH_EFFECT_DATA> effects;
  // Both ends are included, so a single effect is written as a pair of equal numbers.
  const auto add = [&](int first, int last) {
    for (int id = first; id <= last; ++id)
      effects.push_back({id, Format("fx_{0}", id), "effect@common"});
  };
  // The ground of a duel, marks of the target, hits, what happens to characters, glowing gear, buffs, places.
  for (const auto& [first, last] : {std::pair{100, 100},
                                    {200, 201},
                                    {300, 304},
                                    {310, 317},
                                    {400, 401},
                                    {500, 500},
                                    {601, 605},
                                    {700, 700},
                                    {1502, 1504},
                                    {2008, 2011},
                                    {2108, 2111},
                                    {3000, 3000},
                                    {1001001, 1001001},
                                    {1067001, 1067002},
                                    {10000001, 10000006}}) {
    add(first, last);
  }
  // Five effects for each step of ten: 611 to 615, 621 to 625 and so on up to 691 to 695. The
  // first such group, 601 to 605, is in the list above.
  for (int weapon = 610; weapon <= 690; weapon += 10) add(weapon + 1, weapon + 5);
  return effects;
}

// The number is padded to two digits: kind 7 gives drop_07. The table takes its names from here,
// and an asset has to be named by the same function to be found.
std::string DropItemName(int kind) {
  return Format("drop_{0:D2}", kind);
}

void MakeCatalogs(World& world) {
  MakeLayouts(world);
  MakeIcons(world);
  world.Put(VHSoundDataTable::File, SoundRows());
  world.Put(VHEffectDataTable::File, EffectRows());

  std::vector<VH_ASSET_DATA> drops;
  // Kinds count from 1, so the last one is kNumDropItems itself.
  for (int kind = 1; kind <= kNumDropItems; ++kind) {
    drops.push_back({kind, DropItemName(kind), "drop_item"});
  }
  world.Put(VHDropItemAssetDataTable::File, drops);
}
