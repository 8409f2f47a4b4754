#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/scene/GameObject.h"

// The slots for the objects of one sort. They are children of the game scene's own object and live
// exactly as long as it does. Searches run from slot 0 on and see only slots that hold something.
template <class Actor>
class SlotTable {
 public:
  // Makes the slots below a container of that name; `make(object, clientIndex)` puts the actor on
  // an object and prepares it.
  template <class Make>
  void Build(engine::GameObject& game, std::string name, int count, Make make) {
    engine::GameObject& container = engine::GameObject::Create(std::move(name), &game);
    slots_.clear();
    slots_.reserve(count);
    for (int i = 0; i < count; ++i)
      slots_.push_back(&make(engine::GameObject::Create("", &container), i));
  }

  int Size() const { return static_cast<int>(slots_.size()); }
  std::span<Actor* const> All() const { return slots_; }
  Actor& operator[](int index) const { return *slots_[index]; }

  // What the slot holds; null for nothing and for an index outside.
  Actor* Get(int index) const {
    return index >= 0 && index < Size() && slots_[index]->ValidState ? slots_[index] : nullptr;
  }
  Actor* Find(int objectIndex, int uniqueNumber) const {
    return First([=](const Actor& a) {
      return a.ObjectIndex == objectIndex && a.UniqueNumber == uniqueNumber;
    });
  }
  int FindClientIndex(int objectIndex, int uniqueNumber) const {  // -1: not here
    const Actor* found = Find(objectIndex, uniqueNumber);
    return found ? found->ClientIndex : -1;
  }
  template <class Meets>
  Actor* First(Meets meets) const {
    for (Actor* a : slots_)
      if (a->ValidState && meets(*a)) return a;
    return nullptr;
  }
  template <class F>
  void ForEachValid(F f) const {
    for (Actor* a : slots_)
      if (a->ValidState) f(*a);
  }
  int FindInvalid(int from = 0) const {  // the first free slot; -1: all are taken
    for (int i = from; i < Size(); ++i)
      if (!slots_[i]->ValidState) return i;
    return -1;
  }

 private:
  std::vector<Actor*> slots_;
};
