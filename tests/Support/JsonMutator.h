#pragma once

#include "Engine/Records/JsonValue.h"

#include <random>

namespace App {

/// Damages JSON texts as a bad disk, a bad editor or another version might. The same seed does the same damage.
class JsonMutator {
public:
    explicit JsonMutator(unsigned seed) : _random(seed) {}

    /// Half of the results are valid JSON that holds nonsense; most of the others are no JSON at all.
    std::string Mutate(const std::string& json);

    /// Some values change and some entries go or double, but all keep their kinds: mostly, the result can be read.
    std::string Distort(const std::string& json);

    /// All of them, at any depth.
    static std::string ReplaceNumbers(const std::string& json, int number);

    /// From 0 to just below `end`.
    size_t Below(size_t end) { return _random() % end; }

private:
    std::string DamageText(std::string text);
    void DamageTree(Engine::JsonValue& value);
    Engine::JsonValue Nonsense();
    void DistortSomewhere(Engine::JsonValue& value);

    std::mt19937 _random;
};

} // namespace App
