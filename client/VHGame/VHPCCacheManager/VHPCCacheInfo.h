#pragma once

#include <array>

#include "engine/scene/GameObject.h"

// On the root of a character's model: which object was loaded for which part, and for which item.
class VHPCCacheInfo : public engine::Component {
 public:
  enum E_PID {  // up to 11 the equipment slots
    _00_PET,
    _01_CAPE,
    _02_CLOTHES,
    _03_NECKLACE,
    _04_GLOVES,
    _05_WEAPON,
    _06_SHOES,
    _07_COSTUME,
    _08_RING,
    _09_DECO_1,
    _10_DECO_2,
    _11_DECO_3,
    _12_FACE,
    _13_HEAD,
    _14_SKELETON,
    _15_VEHICLE,
    _16_SATGAT,
    _17_GUILD_MARK,
    _18_TRIBE_MASTER_MARK,
    _19_NATIONAL_FLAG,
    _MAX,
  };
  struct EquipItemInfo {
    int ItemID = -1, ItemParam = -1;
    engine::Ref<engine::GameObject> ItemObj;
    bool IsValid = false;  // the present load has asked for it
  };

  // Whose model it is. A body fits one tribe and gender.
  int ObjectIndex = -1, UniqueNumber = -1;
  int Tribe = 0, Gender = 0;
  double CacheTime = 0;  // since when it waits, in real time

  EquipItemInfo* GetEquipItemInfo(int pid);  // null: no such part
  void SetEquipItemInfo(int pid, int itemID, int itemParam, engine::GameObject* itemObj);
  void ClearEquipItemInfo(int pid);  // its object stays
  void DestroyItem(int pid);         // its object goes back to its pool
  void Invalidate();
  void DestroyInvalidEquipItems();
  // The object of a part, if it was loaded for that item; else none, and another one's object goes.
  engine::GameObject* CheckItem(int pid, int chkID, int chkParam);

 private:
  std::array<EquipItemInfo, _MAX> _EquipItemInfos;
};
