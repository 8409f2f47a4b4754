#pragma once

namespace engine {

// Compiles and links a program; throws with the compiler's words if that fails. Every program
// starts with the same version line, so the sources leave it out.
unsigned MakeGlProgram(const char* vertex_source, const char* fragment_source);

}  // namespace engine
