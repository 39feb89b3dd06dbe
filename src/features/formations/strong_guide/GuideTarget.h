#pragma once
struct TableStrongGuideTarget;

// Where a piece of advice leads.
namespace GuideTarget {
enum class Way { None, Page = 1, Walk = 2 };
Way Follow(const TableStrongGuideTarget& target);  // none where it leads nowhere, or is still closed, which a tip tells
}
