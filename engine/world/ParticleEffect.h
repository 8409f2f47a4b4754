#pragma once

#include "engine/world/Renderer.h"

namespace engine {

// Small lights that fly out of the object, shrinking as they go.
class ParticleEffect : public Renderer {
 public:
  void Fields(FieldVisitor& f);

  void Play();  // from the start
  void Stop();  // no new particles; those in the air live on

  float duration = 1;  // of one run; a looping effect starts the next one at once
  bool loop = false;
  float per_second = 20;
  float lifetime = 0.8f;
  float speed = 1.5f;  // units in a second, away from the object
  float rise = 0;      // the same, upwards
  float size = 0.15f;

 protected:
  void Describe(const Sight& sight, std::vector<DrawItem>& shapes) const override;
  bool IsMoving() const override;

 private:
  double started_ = 0, ended_ = 0;  // in game time; particles are born between them
};

}  // namespace engine
