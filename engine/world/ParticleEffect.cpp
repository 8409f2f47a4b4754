/*
 * Draws particles without storing any: from the start, the rate and the clock it works out which
 * have been born and how old each is. Play and Stop only set the span of births, and Describe
 * computes everything else anew.
 */
#include "engine/world/ParticleEffect.h"

#include <algorithm>
#include <limits>

#include "engine/base/Clock.h"
#include "engine/world/Camera.h"

namespace engine {

COMPONENT(ParticleEffect);

namespace {

constexpr int kMost = 100;  // particles in the air

// A direction for each particle; the same one every time.
Vec3 DirectionOf(std::int64_t number) {
  const float turn =
      static_cast<float>(number % 1000) * 2.399963f;  // the golden angle spreads evenly
  // Sixteen heights from -0.9375 to 0.9375. As 7 and 16 share no factor, sixteen particles in a
  // row take each height once.
  const float height = static_cast<float>(number * 7 % 16) / 8 - 0.9375f;
  const float width = std::sqrt(1 - height * height);
  return {std::cos(turn) * width, height, std::sin(turn) * width};
}

}  // namespace

void ParticleEffect::Fields(FieldVisitor& f) {
  Renderer::Fields(f);
  f(FIELD(duration));
  f(FIELD(loop));
  f(FIELD(per_second));
  f(FIELD(lifetime));
  f(FIELD(speed));
  f(FIELD(rise));
  f(FIELD(size));
}

void ParticleEffect::Play() {
  started_ = TheClock().Time();
  ended_ = loop ? std::numeric_limits<double>::infinity() : started_ + duration;
  Changed();
}

void ParticleEffect::Stop() {
  ended_ = std::min(ended_, TheClock().Time());
}

bool ParticleEffect::IsMoving() const {
  return TheClock().Time() < ended_ + lifetime;
}

void ParticleEffect::Describe(const Sight& sight, std::vector<DrawItem>& shapes) const {
  const Vec3 middle = Owner().WorldPosition();
  // Put as a negation, this also turns away a rate that is not a number. The radius is the
  // farthest that a particle gets in its lifetime.
  if (!(per_second > 0) || ended_ <= started_ ||
      !sight.Includes(middle, (speed + rise) * lifetime + size))
    return;
  const double now = TheClock().Time(), end = std::min(now, ended_);
  // The newest one's number: half a second in, at 20 a second, it is 10.
  const auto last = static_cast<std::int64_t>((end - started_) * per_second);
  for (std::int64_t i = last; i >= 0 && i > last - kMost; --i) {
    const auto age = static_cast<float>(now - started_ - static_cast<double>(i) / per_second);
    // Newest come first, so all that follow are older still.
    if (age >= lifetime) break;
    const Vec3 at = middle + DirectionOf(i) * (speed * age) + Vec3{0, rise * age, 0};
    const float left = 1 - age / lifetime, width = size * left;
    DrawItem item;
    item.shape = Shape::Glow;
    item.tint = Tint();
    item.place = {width, 0, 0, 0, 0, width, 0, 0, 0, 0, width, 0, at.x, at.y, at.z, 1};
    shapes.push_back(item);
  }
}

}  // namespace engine
