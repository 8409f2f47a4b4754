/*
 * Runs both sources through the same loop of compiling, attaching and checking, then links once;
 * it needs a current OpenGL context.
 */
#include "engine/window/GlProgram.h"

#include <epoxy/gl.h>

#include <stdexcept>
#include <string>

namespace engine {

unsigned MakeGlProgram(const char* vertex_source, const char* fragment_source) {
  const GLuint program = glCreateProgram();
  for (const GLenum kind : {GL_VERTEX_SHADER, GL_FRAGMENT_SHADER}) {
    const GLuint shader = glCreateShader(kind);
    // GLSL wants the version before all else, so it is a string of its own in front of the source.
    const char* parts[] = {"#version 330 core\n",
                           kind == GL_VERTEX_SHADER ? vertex_source : fragment_source};
    glShaderSource(shader, 2, parts, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
    GLint well = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &well);
    if (!well) {
      char words[1024];
      glGetShaderInfoLog(shader, sizeof words, nullptr, words);
      throw std::runtime_error(std::string("shader: ") + words);
    }
    // Only marks it: an attached shader lives on until the program lets it go.
    glDeleteShader(shader);
  }
  glLinkProgram(program);
  GLint well = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &well);
  if (!well) throw std::runtime_error("the shaders don't link");
  return program;
}

}  // namespace engine
