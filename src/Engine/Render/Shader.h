#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Render/GlObject.h"

#include <string>

namespace Engine {

/// A program for the graphics chip, from two files in content/shaders. They begin without a `#version` line, and keep
/// to what OpenGL ES 3 has too.
class Shader {
public:
    /// `Shader("world.vert", "world.frag")`. `defines` are lines to put before both.
    Shader(std::string vertexFile, std::string fragmentFile, std::string defines = {});

    /// Compiles it the first time; throws the compiler's message if that fails.
    void Use();

    // Uniforms, while it is in use. One that it does not have is passed over.

    void Set(const char* name, int value);
    void Set(const char* name, float value);
    void Set(const char* name, Vector2 value);
    void Set(const char* name, Vector3 value);
    void Set(const char* name, Vector4 value);
    void Set(const char* name, const Matrix& value);

private:
    void Build();
    void Attach(unsigned stage, const std::string& file);
    int PlaceOf(const char* uniform);

    std::string _vertexFile;
    std::string _fragmentFile;
    std::string _defines;
    GlObject _program{GlObject::Kind::Program};
};

} // namespace Engine
