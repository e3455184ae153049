/*
 * Converts pages of group members into models and text, and builds the filter parts of group
 * requests. The modifier's setters keep a value and a removal from being asked for together, and
 * its two getters rely on that.
 */
#include "KorvaneServices/Models/GroupModels.h"

namespace KorvaneServices {
namespace {

// Marks the filter both in search conditions and in the list of filters to remove.
constexpr int TheOnlyFilter = 1;

} // namespace

GroupUserListGroupUser::GroupUserListGroupUser(const GroupUser& member)
    : State(member.State),
      User(member.User),
      ResourceRequestHelpTimes(member.ResourceRequestHelpTimes),
      IsOnline(member.IsOnline),
      LastOnline(member.LastOnline),
      JoinedAt(member.JoinedAt)
{
}

std::string GroupUserListGroupUser::ToString() const
{
    return fmt::format("State: {}, User: {}, ", State, User.ToString());
}

ApiGroupUserList::ApiGroupUserList(const std::optional<GetGroupUsersResult>& page)
    : Cursor(Required(page, "page").Cursor)
{
    // `Required` has already refused a missing page in the initializer, so only the list may be
    // absent here.
    if (page->GroupUsers)
        GroupUsers = ModelsOf<GroupUserListGroupUser>(*page->GroupUsers);
}

std::string ApiGroupUserList::ToString() const
{
    std::string members;
    for (const GroupUserListGroupUser& member : GroupUsers)
        members += (members.empty() ? "" : ", ") + member.ToString();
    return fmt::format("Cursor: {}, GroupUsers: [{}], ", Cursor.value_or(""), members);
}

GroupFiltersQuery& GroupFiltersQuery::SetFilter(ComparisonOperation operation, int value)
{
    // Replaces the whole list, so it never holds more than one condition.
    _filters = {{TheOnlyFilter, operation, value}};
    return *this;
}

GroupFiltersModifier& GroupFiltersModifier::SetFilter(int value)
{
    _values.Filter = value;
    // Takes back an earlier reset. After `SetFilter(5)` only `Filters` has content, and after
    // `ResetFilter` only `RemoveFilters` has.
    _removes = false;
    return *this;
}

GroupFiltersModifier& GroupFiltersModifier::ResetFilter()
{
    _values.Filter.reset();
    _removes = true;
    return *this;
}

JsonObject GroupFiltersModifier::Filters() const
{
    return _values.Filter ? JsonObject(_values) : JsonObject();
}

OptionalList<int> GroupFiltersModifier::RemoveFilters() const
{
    // Nothing, and not an empty list, unless the last call was a reset.
    return _removes ? std::optional(std::vector{TheOnlyFilter}) : std::nullopt;
}

} // namespace KorvaneServices
