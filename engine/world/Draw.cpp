/*
 * Numbers new meshes from 1 upwards, without doubles even across threads.
 */
#include "engine/world/Draw.h"

#include <atomic>

namespace engine {
namespace {

std::uint64_t NextMeshId() {
  static std::atomic<std::uint64_t> last = 0;
  return ++last;
}

}  // namespace

Mesh::Mesh() : id(NextMeshId()) {}

}  // namespace engine
