/*
 * Looks up a social link by type, leaving IsActivate to the caller.
 */
#include "Game/Data/Sections/LinksContent.h"

#include "Game/Base/Lookup.h"

namespace Game {

const LinksContent::LinksData* LinksContent::GetLinkInfo(LinkType linkType) const
{
    return FindEntryOrNull(Links, linkType, &LinksData::Type);
}

} // namespace Game
