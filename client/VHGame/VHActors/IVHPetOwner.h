/*
 * Lets a pet follow its owner through queries about action, speed, size and place, without knowing
 * the owner's class.
 */
#pragma once

#include "engine/scene/GameObject.h"

// Whom a pet follows.
class IVHPetOwner {
 public:
  virtual ~IVHPetOwner() = default;
  virtual bool IsValid() const = 0;
  virtual int GetActionIndex() const = 0;
  virtual float GetCurSpeed() const = 0;
  virtual float GetObjectRadius() const = 0;
  virtual float GetObjectHeight() const = 0;
  virtual engine::GameObject& GetTransform() const = 0;
  virtual bool IsInIdleAction() const = 0;
};
