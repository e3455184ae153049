/*
 * Looks up a link's data by its type and gives null when no entry has that type.
 */
#include "Game/Settings/LinksContent.h"

#include "Game/Content/Lookup.h"

namespace Game {

const LinksContent::LinksData* LinksContent::GetLinkInfo(LinkType linkType) const
{
    return FindEntryOrNull(Links, linkType, &LinksData::Type);
}

} // namespace Game
