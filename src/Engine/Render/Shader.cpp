/*
 * Builds an OpenGL program from two source files at the first Use, and makes it current at each
 * one. The constructor only stores paths and defines, so a missing file or a compile error shows
 * at that first Use. Each Set looks its uniform up in this program but writes to the current one,
 * so Use has to come before it.
 */
#include "Engine/Render/Shader.h"

#include "Engine/Core/Files.h"

#include <epoxy/gl.h>
#include <fmt/core.h>
#include <glm/gtc/type_ptr.hpp>

#include <array>
#include <stdexcept>

namespace Engine {
namespace {

using Message = std::array<char, 2000>;

} // namespace

Shader::Shader(std::string vertexFile, std::string fragmentFile, std::string defines)
    : _vertexFile("shaders/" + vertexFile), _fragmentFile("shaders/" + fragmentFile), _defines(std::move(defines))
{
}

void Shader::Use()
{
    if (!_program.Exists()) {
        try {
            Build();
        } catch (...) {
            // Build has already created the program's name by the time it throws. Without the
            // reset, the next Use would find that it exists, skip the build and go on with a
            // broken program.
            _program.Reset();
            throw;
        }
    }
    glUseProgram(_program.Name());
}

void Shader::Build()
{
    const GLuint program = _program.Name();
    Attach(GL_VERTEX_SHADER, _vertexFile);
    Attach(GL_FRAGMENT_SHADER, _fragmentFile);
    glLinkProgram(program);

    GLint linked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    if (!linked) {
        Message message{};
        glGetProgramInfoLog(program, message.size(), nullptr, message.data());
        throw std::runtime_error(
            fmt::format("'{}' and '{}' do not fit together: {}", _vertexFile, _fragmentFile, message.data()));
    }
}

void Shader::Attach(unsigned stage, const std::string& file)
{
    // GLSL wants the version before all else. The line directive restarts the count after the
    // defines, so that line numbers in the compiler's messages fit the file.
    const std::string source = fmt::format("#version 330 core\n{}\n#line 1\n{}", _defines, Content::Read(file));
    const char* text = source.c_str();
    const GLuint shader = glCreateShader(stage);
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    glAttachShader(_program.Name(), shader);
    glDeleteShader(shader); // takes effect when the program goes

    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) {
        Message message{};
        // A longer log is cut to fit, with its closing null.
        glGetShaderInfoLog(shader, message.size(), nullptr, message.data());
        throw std::runtime_error(fmt::format("'{}' does not compile: {}", file, message.data()));
    }
}

// Gives -1 for a name that the linked program does not have, and glUniform calls ignore that
// place.
int Shader::PlaceOf(const char* uniform)
{
    return glGetUniformLocation(_program.Name(), uniform);
}

void Shader::Set(const char* name, int value)
{
    glUniform1i(PlaceOf(name), value);
}

void Shader::Set(const char* name, float value)
{
    glUniform1f(PlaceOf(name), value);
}

void Shader::Set(const char* name, Vector2 value)
{
    glUniform2fv(PlaceOf(name), 1, glm::value_ptr(value));
}

void Shader::Set(const char* name, Vector3 value)
{
    glUniform3fv(PlaceOf(name), 1, glm::value_ptr(value));
}

void Shader::Set(const char* name, Vector4 value)
{
    glUniform4fv(PlaceOf(name), 1, glm::value_ptr(value));
}

void Shader::Set(const char* name, const Matrix& value)
{
    // Not transposed: glm stores matrices by columns, as OpenGL expects.
    glUniformMatrix4fv(PlaceOf(name), 1, GL_FALSE, glm::value_ptr(value));
}

} // namespace Engine
