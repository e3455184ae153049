/*
 * Checks that the marks listed in marks.json name things that exist. The fixture registers the
 * game's types and walks the configuration's type descriptions into a map by name; FaultOf then
 * looks up one place in that map or among the components and returns a fault as text. The test
 * runs it over the whole list.
 */
#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Engine/Records/Kinds.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Assembly/StartGame.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/PrisonersEngineContent.h"
#include "Game/Data/Sections/SettingsPopupContent.h"
#include "Game/Data/Sections/TutorialContent.h"

#include <any>

namespace Game {
namespace {

/// What is computed stands in no description, so the compiler vouches for it.
const std::map<std::string, std::any> Computed = {
    {"InventoryContent.CounterSorting", &InventoryContent::CounterSorting},
    {"TutorialSegmentConfig.SpriteForChain", &TutorialSegmentConfig::SpriteForChain},
};

/// Knows by name all records that the configuration can hold, and all components.
class MarksTest : public EngineTest {
protected:
    // Registration comes first, since Learn asks for the registered kinds behind pointers. The two
    // types after the loop are learnt by hand, in addition to what the sections lead to.
    MarksTest()
    {
        RegisterGameTypes();
        for (const SectionInfo& section : AllSections())
            Learn(section.type());
        Learn(TypeOf<SettingsPopupContent>());
        Learn(TypeOf<PrisonersEngineContent>());
    }

    /// What is wrong with a mark on "Record.Member". Empty if nothing is.
    std::string FaultOf(const std::string& mark, const std::string& place, const JsonValue& arguments) const
    {
        // Splits at the first dot: "InventoryItem.Picture" gives "InventoryItem" and "Picture".
        // The place must contain a dot, or the second substr throws outside the try below.
        const std::string record = place.substr(0, place.find('.')), member = place.substr(record.size() + 1);
        if (Computed.contains(place))
            return "";
        if (record == "DirIziri")
            return std::ranges::count(AllSections(), member, &SectionInfo::name) > 0 ? "" : "no such section";
        try {
            if (mark == "UsedByAnimationAttribute")
                return ComponentTypeNamed(record).FindCallbackOrNull(member) ? "" : "no such method";
            // A record of the configuration takes precedence over a component of the same name.
            const Type& type = _records.contains(record) ? *_records.at(record) : *ComponentTypeNamed(record).type;
            const Member* found = type.FindMemberOrNull(member, false);
            if (!found)
                return "no such member";
            // A mark without UseField needs only the member itself. With one, the field is looked
            // up in the type of the entries, so for a list of lists EntriesOf goes down to the
            // innermost type.
            const JsonValue& field = arguments["UseField"];
            return field.IsNull() || EntriesOf(found->type()).FindMemberOrNull(field.AsText(), false) ? ""
                                                                                                      : "no such field";
        } catch (const std::exception&) {
            return "no such class";
        }
    }

private:
    static const Type& EntriesOf(const Type& type) { return type.element ? EntriesOf(type.element()) : type; }

    void Learn(const Type& type)
    {
        // Noted before its parts are visited, so a type that contains itself does not recurse
        // forever.
        if (!_seen.insert(&type).second)
            return;
        if (type.kind == Type::Kind::Record)
            _records[type.Name()] = &type;
        for (const Member& member : type.members)
            Learn(member.type());
        for (const BaseClass& base : type.bases)
            if (base.type)
                Learn(base.type());
        if (type.element)
            Learn(type.element());
        // A pointer may hold any registered kind of its pointee, so all of them are learnt, not
        // just the declared type.
        if (type.pointee)
            for (const std::string& kind : NamesOfKinds(*type.pointee))
                Learn(*FindKind(*type.pointee, kind)->type);
    }

    std::set<const Type*> _seen;
    std::map<std::string, const Type*> _records;
};

TEST_F(MarksTest, EveryMarkStandsOnAMemberOrMethodThatExists)
{
    const auto marks = FromJson<JsonValue>(Content::Read("marks.json"), "marks.json");
    for (const auto& [mark, places] : marks.AsObject()) {
        if (mark.starts_with('$'))
            continue;
        for (const auto& [place, arguments] : places.AsObject())
            EXPECT_EQ(FaultOf(mark, place, arguments), "") << mark << " on " << place;
    }

    // Two places that are known to be wrong. They show that FaultOf does find faults; if it always
    // returned an empty text, the loop above would still pass.
    EXPECT_EQ(FaultOf("TreeTexture", "InventoryItem.Picture", {}), "no such member");
    EXPECT_EQ(FaultOf("UsedByAnimationAttribute", "DestroyerAnimationView.Dance", {}), "no such method");
}

} // namespace
} // namespace Game
