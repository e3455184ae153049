#pragma once

#include "KorvaneServices/Models/AccountModels.h"
#include "KorvaneServices/Requests/Groups.h"

namespace KorvaneServices {

using GroupFiltersModel = GroupFilterList;

class GroupModel : public Group {
public:
    explicit GroupModel(const std::optional<Group>& group) : Group(Required(group, "group")) {}

    template <class T>
    std::shared_ptr<T> GetDeserializedMetadata(const Engine::ReadSettings& settings = {}) const
    {
        return _metadata.Get<T>(Metadata, settings);
    }

private:
    DeserializedOnce _metadata;
};

/// A page of groups.
struct ListGroupsResult {
    explicit ListGroupsResult(const std::optional<GetGroupsResult>& page)
        : Groups(ModelsOf<GroupModel>(Required(page, "page").Groups)), Cursor(page->Cursor)
    {
    }

    std::vector<GroupModel> Groups;
    OptionalText Cursor;
};

/// A page of one user's memberships.
struct ListUserGroupsResult {
    struct Membership {
        explicit Membership(const GroupUser& member) : Group(member.Group), State(GroupUserState(member.State)) {}

        GroupModel Group;
        GroupUserState State;
    };

    explicit ListUserGroupsResult(const std::optional<GetUserGroupsResult>& page)
        : Groups(ModelsOf<Membership>(Required(page, "page").Groups.value_or(std::vector<GroupUser>()))),
          Cursor(page->Cursor)
    {
    }

    std::vector<Membership> Groups;
    OptionalText Cursor;
};

struct GroupUserListGroupUser {
    explicit GroupUserListGroupUser(const GroupUser& member);

    std::string ToString() const;

    int State;
    ApiUser User;
    int64_t ResourceRequestHelpTimes;
    bool IsOnline;
    std::optional<UtcTime> LastOnline;
    UtcTime JoinedAt;
};

/// A page of a group's members.
struct ApiGroupUserList {
    explicit ApiGroupUserList(const std::optional<GetGroupUsersResult>& page);

    std::string ToString() const;

    OptionalText Cursor;
    /// Empty if the page has no list.
    std::vector<GroupUserListGroupUser> GroupUsers;
};

/// Builds the `Filters` of a search for groups.
class GroupFiltersQuery {
public:
    /// In place of an earlier condition.
    GroupFiltersQuery& SetFilter(ComparisonOperation operation, int value);

    const std::vector<FilterQuery>& Filters() const { return _filters; }

private:
    std::vector<FilterQuery> _filters;
};

/// Builds the `Filters` and `RemoveFilters` of a change to a group. The last call counts.
class GroupFiltersModifier {
public:
    GroupFiltersModifier& SetFilter(int value);
    GroupFiltersModifier& ResetFilter();
    GroupFiltersModifier& ResetAllFilters() { return ResetFilter(); }

    /// These two are absent if they have nothing to say.
    JsonObject Filters() const;
    OptionalList<int> RemoveFilters() const;

private:
    GroupFilterList _values;
    bool _removes = false;
};

} // namespace KorvaneServices
