/*
 * Keeps one program-wide text without a lock; a reference handed out earlier shows later
 * replacements.
 */
#include "Engine/Net/TrustedRoots.h"

namespace Engine {
namespace {

std::string replacement;

} // namespace

void TrustedRoots::Replace(std::string certificates)
{
    replacement = std::move(certificates);
}

const std::string& TrustedRoots::Replacement()
{
    return replacement;
}

} // namespace Engine
