/*
 * Puts items on the ground through one slot and checks how they look, who may take them and what
 * they leave behind. The model is told from the pool that has lent an object out, so an item must
 * be taken off before the next one is looked at. The last case tests the look of a model without
 * an item, with a companion that shares part of it.
 */
#include "client/VHGame/VHActors/VHItemActor.h"

#include "client/VHGame/VHActors/parts/ModelLook.h"
#include "tests/client/VHGame/ActorRig.h"

using Drop = VHEnum::E_DROP_ITEM;
using Sort = VHEnum::E_ITEM_SORT;

namespace {

struct ItemRig : ActorRig {
  VHItemActor& item = game.Objects.Items[0];

  // Uses slot 0 each time, so whatever a test put there before is replaced.
  VHItemActor& Put(int index, int count = 1) {
    G_OBJECT_FOR_ITEM record;
    record.mITEM_FACTOR = {.mIndex = index, .mDuplication = count};
    item.Set(1, 1, record);
    return item;
  }
  // Finds the kind by what is missing: a pool at rest holds two objects, so the first with fewer
  // has lent one. Gives the zero value when none has.
  Drop Model() const {
    for (int kind = 1; kind <= 28; ++kind) {
      const auto* pool = VHObjectPool::GetPool(VHPoolID::GetDropItemPoolID(kind));
      if (pool && pool->NumIdle() < 2) return static_cast<Drop>(kind);
    }
    return {};
  }
};

}  // namespace

TEST_CASE_FIXTURE(ItemRig, "an item on the ground looks as its kind, and glows by its grade") {
  // Money is tested on both sides of its steps: 499 still has the first model, 500 has the second
  // and 2500 the third. The three SUB_ITEM rows differ by index alone.
  const struct {
    int index;
    Sort sort;
    int count;
    Drop model;
  } kCases[] = {
      {1, Sort::GAME_MONEY, 499, Drop::_500_COIN},
      {1, Sort::GAME_MONEY, 500, Drop::_2500_COIN},
      {1, Sort::GAME_MONEY, 2500, Drop::_2600_COIN},
      {138, Sort::SUB_ITEM, 1, Drop::D_JUSEK},
      {139, Sort::SUB_ITEM, 1, Drop::D_MUKMOK},
      {140, Sort::SUB_ITEM, 1, Drop::D_BOX},
      {2, Sort::MAKYO_KNIFE, 1, Drop::D_JANGCHANG},
      {2503, Sort::MYSTIC, 1, Drop::D_EGG03},
      {3, Sort::COSTUME, 1, Drop::D_BOX},
  };
  for (const auto& [index, sort, count, model] : kCases) {
    CAPTURE(index);
    // Each load leaves one row in the table, so the lookup can find nothing but this case.
    rules.Load<VHItemDataTable>({{.mIndex = index, .mSort = sort}});
    Put(index, count);
    CHECK(Model() == model);
    item.Off();
  }
  Put(2094);  // no row of the table
  CHECK(Model() == Drop::D_WATERMELON_BOX);
  item.Off();

  const auto glows = [&] { return item.Owner().GetComponentInChildren<VHEffect>() != nullptr; };
  for (const auto grade : {VHEnum::E_ITEM_GRADE::GRADE_1, VHEnum::E_ITEM_GRADE::GRADE_4}) {
    rules.Load<VHItemDataTable>({{.mIndex = 2, .mType = grade, .mSort = Sort::RING}});
    Put(2);
    CHECK(glows() == (grade == VHEnum::E_ITEM_GRADE::GRADE_4));
    item.Off();
  }
}

TEST_CASE_FIXTURE(ItemRig, "an item belongs to somebody until the server frees it") {
  // Type 0 is for everybody. Type 1 goes by the player's name, with case, and type 2 by "Friends"
  // and not by his own name; an empty owner matches neither. Type 3 is refused even with his name.
  const struct {
    int type;
    const char* owner;
    bool mine;
  } kCases[] = {{0, "", true},        {1, "Me", true},  {1, "me", false}, {1, "", false},
                {2, "Friends", true}, {2, "Me", false}, {2, "", false},   {3, "Me", false}};
  Put(1);
  for (const auto& [type, owner, mine] : kCases) {
    CAPTURE(type);
    CAPTURE(owner);
    item.ItemInfo.mOwnerType = type;
    item.ItemInfo.mOwnerName = owner;
    // While it falls, an item can be a target for its owner but can't be picked up yet.
    item.R_G_ACTION_INFO_OK(Action(1, {}, {}));  // still falling
    CHECK(item.CHECK_TARGET_POSSIBLE() == mine);
    CHECK_FALSE(item.CHECK_PICK_POSSIBLE());
    item.R_G_ACTION_INFO_OK(Action(2, {}, {}));
    CHECK(item.CHECK_PICK_POSSIBLE() == mine);
  }
  // The last row left the item refused to the player, so it is this action alone that frees it.
  item.R_G_ACTION_INFO_OK(Action(3, {}, {}));
  CHECK(item.CHECK_PICK_POSSIBLE());
}

TEST_CASE_FIXTURE(ItemRig, "an item leaves without its outline, and the next one can have it") {
  // The model has one material of its own; each one beyond it is an outline.
  const auto outlines = [&] {
    return item.Owner().GetComponentInChildren<engine::Renderer>()->SharedMaterials().size() - 1;
  };
  for (int i = 0; i < 3; ++i) {
    Put(1);
    CHECK(outlines() == 0);
    item.SelectedAsTarget(1);
    CHECK(outlines() == 1);
    item.Off();
    // Comes after the item has gone. It must do no harm to the material count that the next round
    // checks.
    item.ReleasedFromTarget();  // late
  }
}

TEST_CASE_FIXTURE(ItemRig, "a companion shares the model's shadow, not its outline") {
  const auto make = [] {
    return &engine::GameObject::Create("M").AddComponent<engine::Renderer>();
  };
  engine::Renderer *model = make(), *pet = make();
  ModelLook look;
  look.Take(&model->Owner());
  // The outline is there before the companion joins, so Renew must not hand it on: two materials
  // on the model, one on the pet.
  look.ShowOutline(TargetOutline::RED);
  look.Renew(model->Owner(), &pet->Owner());
  CHECK(model->SharedMaterials().size() == 2);
  CHECK(pet->SharedMaterials().size() == 1);
  for (const bool casts : {false, true}) {
    // Two separate reasons decide about the shadow; they are set alike here before the result is
    // checked.
    look.CastShadows(ModelLook::SHF_OPTION, casts);
    look.CastShadows(ModelLook::SHF_DIST, casts);
    CHECK(model->CastsShadow() == casts);
    CHECK(pet->CastsShadow() == casts);
  }
}
