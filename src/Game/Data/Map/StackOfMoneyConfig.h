#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

enum class ItemAnimationType { None, Linear, Arch };
BOOST_DESCRIBE_ENUM(ItemAnimationType, None, Linear, Arch)

/// A pile of bills or goods: floors of rows and columns.
struct StackOfMoneyConfig : BaseConfig {
    Vector3 Position;
    /// Of row 0, column 0 and floor 0.
    Vector3 FirstMoneyPosition;
    Quaternion Rotation;
    float ItemsScale = 1;
    ItemAnimationType AnimationType = ItemAnimationType::Linear;
    /// Along the stack's forward axis.
    int Rows = 0;
    /// Along its right axis.
    int Cols = 0;
    int MaxCountOfMoney = 0;
    float DistanceBtwFlor = 0;
    float DistanceBtwRows = 0;
    float DistanceBtwCols = 0;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(StackOfMoneyConfig, (BaseConfig),
                      (Position, FirstMoneyPosition, Rotation, ItemsScale, AnimationType, Rows, Cols, MaxCountOfMoney,
                       DistanceBtwFlor, DistanceBtwRows, DistanceBtwCols, TemplateLink))

} // namespace Game
