#pragma once

#include "Game/Debug/Console/DebugOptions.h"

namespace Game {

class AttentionService;
class DebugConsole;
class EntitySearchService;
class InventoryService;
struct InventoryContent;

/// Money, gems and resources from nowhere. A negative amount takes them away.
class ItemsDebuggerOptions final : public IDebugOptions {
public:
    ItemsDebuggerOptions(const InventoryContent& content, InventoryService& inventory, AttentionService& attention,
                         const EntitySearchService& entities, DebugConsole& console);

    void Describe(OptionList& list) override;

private:
    const std::string& Res() const { return _resources.at(_resId); }
    std::vector<std::string> AllItems() const;
    void Add(std::string_view itemId, int amount);
    /// The console covers the counters.
    void AddAndTell(std::string_view itemId, int amount);
    void AddSelectedItemToExpeditionBox();

    InventoryService& _inventory;
    AttentionService& _attention;
    const EntitySearchService& _entities;
    DebugConsole& _console;
    const std::vector<std::string> _resources;

    int _money = 10000;
    int _hard = 100;
    int _resId = 0;
    int _resValue = 100;
};

} // namespace Game
