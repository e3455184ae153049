/*
 * Does the arithmetic on lists of amounts, matched by item id. `Add`, `Remove`, `Set` and `Clear`
 * change the list in place and emit once at the end, so listeners see the finished amounts.
 * Subtraction with `operator-` works on a copy and tells nobody.
 */
#include "Game/Data/Values/Cost.h"

#include <algorithm>
#include <utility>

namespace Game {

Cost& Cost::operator=(const Cost& other)
{
    Set(other);
    return *this;
}

bool Cost::IsZero() const
{
    // True for an empty list as well.
    return std::ranges::all_of(Price, [](const Game::Price& price) { return price.value <= 0; });
}

const Price* Cost::GetPriceByIdOrDefault(std::string_view itemId) const
{
    const auto found = std::ranges::find(Price, itemId, &Game::Price::id);
    return found == Price.end() ? nullptr : &*found;
}

Price* Cost::GetPriceByIdOrDefault(std::string_view itemId)
{
    // Casting const away is allowed here, because this overload is only called on an object that
    // is not const.
    return const_cast<Game::Price*>(std::as_const(*this).GetPriceByIdOrDefault(itemId));
}

int Cost::GetValueByIdOrZero(std::string_view itemId) const
{
    const Game::Price* price = GetPriceByIdOrDefault(itemId);
    return price ? price->WholeUnits() : 0;
}

void Cost::Add(const Cost& other)
{
    for (const Game::Price& added : other.Price) {
        if (Game::Price* own = GetPriceByIdOrDefault(added.id))
            own->Add(added);
        else
            Price.push_back(added);
    }
    _onCostChanged.Emit();
}

void Cost::Remove(const Cost& other)
{
    for (const Game::Price& removed : other.Price)
        if (Game::Price* own = GetPriceByIdOrDefault(removed.id))
            own->value = std::max(own->value - removed.value, 0.f);
    _onCostChanged.Emit();
}

void Cost::Set(const Cost& other)
{
    Price = other.Price;
    _onCostChanged.Emit();
}

void Cost::Clear()
{
    Price.clear();
    _onCostChanged.Emit();
}

Cost Cost::operator-(const Cost& other) const
{
    Cost left(*this);
    for (Game::Price& price : left.Price) {
        // Each side is cut to whole units first: 10.9 less 3.2 is 10 - 3 = 7. It is done in 64
        // bits, since taking away a negative amount could overflow an int.
        const int64_t difference = int64_t{GetValueByIdOrZero(price.id)} - other.GetValueByIdOrZero(price.id);
        price.value = static_cast<float>(std::max<int64_t>(difference, 0));
    }
    return left;
}

std::string Cost::ToString() const
{
    std::string text;
    for (const Game::Price& price : Price)
        text += (text.empty() ? "" : ",") + price.ToString();
    return text;
}

} // namespace Game
