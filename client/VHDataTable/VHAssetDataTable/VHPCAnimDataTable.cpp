/*
 * Loads player motions from anim_info_pc and makes absent ones by rule on lookup. Both paths store
 * under KeyOf, while the entry itself carries the id from VHPCAnimID. A made entry is kept until
 * the next Setup, so later lookups return the same one.
 */
#include "client/VHDataTable/VHAssetDataTable/VHPCAnimDataTable.h"

#include <stdexcept>

#include "client/VHDataTable/TableFile.h"
#include "client/VHDefine/VHActorID/VHAnimID.h"
#include "engine/base/Format.h"

using R = VH_PC_MOTION_ROW;
using engine::Format;

// Field names a member of the row itself; this one reaches into the mAnim inside it.
template <auto Member>
constexpr CellField<R> AnimField = {
    MemberName<Member>(),
    [](R& row, std::string_view cell) { return ReadCell(row.mAnim.*Member, cell); },
    [](const R& row, std::string& cell) { WriteCell(row.mAnim.*Member, cell); }};

// Column 5 is passed over in reading and comes out empty in writing.
const TableFile<R> VHPCAnimDataTable::File = {
    {"VHPCAnimDataTable.Setup", "anim_info_pc", kClientDataBundle, "AnimID"},
    {
        {0, Field<&R::mTribe>},
        {1, Field<&R::mGender>},
        {2, Field<&R::mMotion>},
        {3, AnimField<&VH_PC_ANIM_DATA::mAnimName>},
        {4, AnimField<&VH_PC_ANIM_DATA::mBundleName>},
        {6, AnimField<&VH_PC_ANIM_DATA::mEffectID>},
        {7, AnimField<&VH_PC_ANIM_DATA::mSoundID>},
    },
};

RowMap<VH_PC_ANIM_DATA> VHPCAnimDataTable::_PCAnimDataDic;

// Riding motions have four digits, so the animation id alone would mix up characters.
static int KeyOf(int tribe, int gender, int motion) {
  // Tribe 1, gender 2 and motion 1001 give 1201001. Keys stay apart as long as gender has one
  // digit and motion at most five.
  return (tribe * 10 + gender) * 100000 + motion;
}

void VHPCAnimDataTable::Setup() {
  _PCAnimDataDic.Clear();
  LoadRows(File, [](R row) {
    const int id = VHPCAnimID::Get(row.mTribe, row.mGender, row.mMotion);
    const int key = KeyOf(row.mTribe, row.mGender, row.mMotion);
    // The id is checked and named in messages, but duplicates are sought by key, because different
    // motions may share an id.
    CheckTableKey(File.info, id);
    if (_PCAnimDataDic.Find(key)) ThrowKeyExists(File.info, id);
    row.mAnim.mAnimID = id;
    _PCAnimDataDic.Add(key, std::move(row.mAnim));
  });
}

bool VHPCAnimDataTable::TRY_GET_PC_ANIM_DATA(int tribe, int gender, int motionIndex,
                                             const VH_PC_ANIM_DATA*& data) {
  // Without the limits keys could meet: tribe 1 with gender 12 would equal tribe 2 with gender 2.
  tribe = KnownInAssets(tribe, 9);
  gender = KnownInAssets(gender, 9);
  motionIndex = KnownMotion(motionIndex);
  data = &_PCAnimDataDic.FindOrAdd(KeyOf(tribe, gender, motionIndex), [&] {
    // Effect and sound stay 0 here; only file rows bring them.
    return VH_PC_ANIM_DATA{{VHPCAnimID::Get(tribe, gender, motionIndex),
                            Format("a_{0:D3}", motionIndex),
                            Format("character@c_0{0:D2}_{1:D3}_motion", tribe, gender)}};
  });
  return true;
}
