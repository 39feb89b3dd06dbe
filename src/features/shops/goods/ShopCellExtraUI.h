#pragma once

class ShopCellItem;
namespace msg {
struct ShopGood;
}

// What a shop asks for beside money: points, a rank, a grade, a chapter or a level. A good says it in its `preJudge`,
// and each kind of shop in words of its own.
namespace ShopCellExtraUI {
bool LoadUI(const msg::ShopGood& good, ShopCellItem& view);  // false: the condition can't be read

// Whether the player has yet to pass the chapter of war chess that a good waits for.
bool WaitsForChapter(const msg::ShopGood& good);
}
