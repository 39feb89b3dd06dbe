/*
 * Makes scrolled areas and lists, and the template from which a list takes its rows. MakeList lets
 * MakeScroller shape viewport and content, then AddRow leaves a hidden template below the list
 * under the name that its kind uses. Since the class of the rows may not be known yet, RowLines
 * keeps their lines on the template until MakeRow is called with that class. Either way the
 * finished row is measured and fitted to its list.
 */
#include "engine/lists/InfinityScrollView.h"
#include "engine/text/Text.h"
#include "engine/widgets/Plate.h"
#include "ui/kit/OutlineBuilder.h"
#include "ui/lists/LoopScrollCore.h"
#include "ui/lists/UGUIScrollView.h"

// On the template of a list's rows: their lines, kept until the list is told their class.
class RowLines : public Component {
 public:
  class Written {
   public:
    Written() = default;
    // The entry is copied because it may belong to the builder's own kept entries, which are gone
    // by the time MakeRow runs.
    Written(std::string file, const Outline& entry, const OutlineLook& list)
        : file(std::move(file)), entry(std::make_shared<Outline>(entry)), list(list) {}
    std::string file;
    std::shared_ptr<const Outline> entry;
    OutlineLook list;
  };
  Setting<Written> written{this, "written"};
};

namespace {
constexpr Vec2 usualListSize{420, 340}, leastListSize{120, 100};
constexpr float usualStripHeight = 200;

// A list grows along the flow that it stands in, unless it was given a size there.
void SizeList(Node& node, OutlineLook look) {
  // Only a FlowLayout itself on the parent counts; below anything else the list is treated as
  // standing in a column.
  const FlowLayout* above = node.Parent() ? node.Parent()->GetExact<FlowLayout>() : nullptr;
  const bool isInRow = above && above->way == FlowLayout::Way::Row;
  // In a row an unset width makes it grow, in a column an unset height, but not for a list that
  // runs across: that one keeps its strip of 200.
  if (look.grow == 0 && (isInRow ? look.size.x < 0 : look.size.y < 0 && !look.across)) look.grow = 1;
  look.least = leastListSize;
  const float height = look.across ? usualStripHeight : usualListSize.y;
  dress::Size(node, look)
      .SetPreferred({look.size.x < 0 ? usualListSize.x : look.size.x, look.size.y < 0 ? height : look.size.y});
  // Even an unpainted list gets a surface, because that is what takes the pointer between the
  // rows.
  dress::Surface(node, look.paint.value_or(theme::Paint::None)).SetTakesPointer(true);
  // Padding comes off both sides: {18, 16} makes the viewport 36 narrower and 32 lower.
  node.Find("viewport")->rect->SetSizeDelta(look.pad * -2);
}

void LetContentFlow(Node& content, const OutlineLook& list) {
  // The line group has to be gone before the flow arranges the same children.
  DestroyNow(content.Get<LineLayout>());
  OutlineLook look = list;
  // Paint and padding have already been spent on the list node and its viewport.
  look.paint.reset();
  look.pad = {};
  look.toEnd = look.middle = false;
  dress::Inside(content, look).takesAll = true;
}

// Loop lists know only the engine's own groups.
void LetContentLoop(Node& content, const OutlineLook& list) {
  auto& line = *content.Get<LineLayout>();
  line.SetSpacing(list.gap);
  line.SetControlsWidth(true);
  line.SetControlsHeight(true);
  // What is set above matters only without a grid. Past this point the line group is destroyed,
  // and the reference to it must not be used.
  if (list.way != FlowLayout::Way::Grid) return;
  DestroyNow(&line);
  auto& grid = content.Add<GridLayout>();
  grid.SetSpacing({list.gap, list.gap});
  grid.SetConstraint(list.across ? GridLayout::Constraint::Rows : GridLayout::Constraint::Columns);
  // A first count, so that it is never 0; FitRowToGrid sets the real one when it knows the size of
  // a row.
  grid.SetCount(std::max(list.columns, 1));
}

// With something in each label: the frame of an empty one takes no room.
Vec2 MeasureRow(Rect& row, float width) {
  auto empty = row.node.GetAllBelow<Text>(true);
  std::erase_if(empty, [](const Text* label) { return !label->GetText().empty(); });
  for (Text* label : empty) label->SetText("0");
  // The width comes first, since the height of wrapped text depends on it: lay out at that width,
  // then ask for the natural height. A width of 0 means the natural one, and the height given here
  // is only provisional.
  row.SetSize({width > 0 ? width : FlowLayout::NaturalSize(row).x, usualStripHeight});
  FlowLayout::LayOut(row);
  const Vec2 size{row.Size().x, FlowLayout::NaturalSize(row).y};
  for (Text* label : empty) label->SetText("");
  return size;
}

void FitRowToGrid(Node& row, GridLayout& grid, const OutlineLook& list, Vec2 room) {
  Vec2 cell = MeasureRow(*row.rect, 0);
  const int across = list.across ? 1 : 0;
  // Cells have one gap fewer than their number, so one gap is added to the room. With room 600,
  // gap 10 and cells of 140, 610 / 150 gives 4, and these take 570.
  const float whole = room[across] + list.gap;
  const int count = list.columns > 0 ? list.columns : std::max(static_cast<int>(whole / (cell[across] + list.gap)), 1);
  const FlowItem* item = row.GetExact<FlowItem>();
  // A row without a width of its own is stretched to fill its column, in the example to 610 / 4 -
  // 10 = 142.5, and measured again because its height may change.
  if (!list.across && item && item->Preferred().x < 0)
    cell = MeasureRow(*row.rect, whole / static_cast<float>(count) - list.gap);
  grid.SetCount(count);
  grid.SetCellSize(cell);
  grid.SetAlignment(list.across ? Alignment::MiddleLeft : Alignment::UpperCenter);
}

void FitRowToList(Node& row, Node& listNode, const OutlineLook& list) {
  const Node* viewport = listNode.Find("viewport");
  if (!viewport) return row.rect->SetSize(MeasureRow(*row.rect, 0));  // a card on a track, or a leaf of a book
  Vec2 room = viewport->rect->Size();
  if (room.x < leastListSize.x / 2) room = {600, usualStripHeight};  // it has not been laid out yet
  Node& content = *viewport->Children()[0];
  if (auto* grid = content.Get<GridLayout>()) return FitRowToGrid(row, *grid, list, room);
  // The group of a loop list stretches its rows over the cross direction only if they are flexible
  // there.
  if (listNode.Get<LoopScrollCore>()) row.GetOrAdd<FlowItem>().SetFlexible(list.across ? Vec2{0, 1} : Vec2{1, 0});
  // The other kinds leave placing to the group or flow of the content. Rows of an infinite list
  // are anchored here instead.
  if (!listNode.Get<InfinityScrollView>()) return;
  const Vec2 size = MeasureRow(*row.rect, list.across ? 0 : room.x);
  // Fixed to the left edge over the full height, or to the top edge over the full width. The 0 in
  // the size below means exactly as large as the list in that direction.
  row.rect->SetAnchors(list.across ? Vec2{0, 0} : Vec2{0, 1}, list.across ? Vec2{0, 1} : Vec2{1, 1});
  row.rect->SetSizeDelta(list.across ? Vec2{size.x, 0} : Vec2{0, size.y});
}

// Loop lists keep the template of their rows in a pool.
Node& ListOfRow(const Node& row) {
  return row.Parent()->Name() == "itemPoolRoot" ? *row.Parent()->Parent() : *row.Parent();
}
}

// Answers the content.
Node& OutlineBuilder::MakeScroller(Node& node, OutlineLook look) {
  // Blank makes viewport and content, which the lines below rely on, so the direction has to be
  // settled first.
  look.across = look.across || look.way == FlowLayout::Way::Row;
  if (look.across) {
    ScrollView::BlankAcross(node);
  } else {
    ScrollView::Blank(node);
  }
  auto& scroll = node.GetOrAdd<ScrollView>();
  Node& content = *node.Find("viewport/content");
  scroll.SetHorizontal(look.across);
  scroll.SetVertical(!look.across);
  Bind(scroll, "viewport", *content.Parent());
  Bind(scroll, "content", content);
  SizeList(node, look);
  // An infinite list gets neither group nor flow, as FitRowToList anchors its rows.
  if (node.Get<LoopScrollCore>()) {
    LetContentLoop(content, look);
  } else if (!node.Get<InfinityScrollView>()) {
    LetContentFlow(content, look);
  }
  return content;
}

Node& OutlineBuilder::MakeList(Job& job) {
  auto& [node, entry, widget, handed, usual, look] = job;
  auto* infinite = node.Get<InfinityScrollView>();
  const auto* loop = node.Get<LoopScrollCore>();
  // A loop list has its direction from its class, whatever the outline says.
  look.across = loop ? loop->Horizontal() : look.across || look.way == FlowLayout::Way::Row;
  Node& content = MakeScroller(node, look);
  if (infinite) {
    infinite->SetDirection(look.across ? InfinityScrollView::Direction::Horizontal
                                       : InfinityScrollView::Direction::Vertical);
    infinite->SetSpacing(look.gap);
    if (look.way == FlowLayout::Way::Grid)
      Complain(entry.line, "this list has no grid: B3LoopVerticalScrollRect and UGUIScrollView have");
  }
  // Without a name the scroll view has no template, and its lines are simply its content.
  const char* rowName = infinite ? "item" : loop ? "loopItem" : node.Get<UGUIScrollView>() ? "rowTemplate" : nullptr;
  if (rowName) AddRow(node, rowName, job);

  // What is anchored lies over the list, as the word that it is empty does.
  for (const Outline& child : entry.children) {
    // The nameless line has become the template already.
    if (rowName && child.field.empty()) continue;
    const bool liesOver = infinite || loop || LookOf(child, {}, {}).anchor;
    if (liesOver) dress::Inside(node, dress::Styled({"free"}));
    Add(liesOver ? node : content, child, look.letters);
  }
  return node;
}

// The row is the first line below the list that names no field.
void OutlineBuilder::AddRow(Node& list, const char* name, const Job& job) {
  const auto& lines = job.entry.children;
  const auto isRow = [](const Outline& line) { return line.field.empty(); };
  const auto found = std::ranges::find_if(lines, isRow);
  if (std::ranges::count_if(lines, isRow) > 1) Complain(job.entry.line, "below a list stands one row");
  // Without a line for the row a plain card stands in. It lives in kept, a deque, whose entries do
  // not move when more are added.
  const Outline& entry = found == lines.end() ? kept.emplace_back(*Outline::Read(".card.row")) : *found;
  DestroyNow(list.Find(name));
  // Lines that copy nothing and have no parts wait for MakeRow. The others are built at once.
  if (entry.copied.empty() && entry.parts.empty()) {
    MakeNode(name, &list).Add<RowLines>().written = RowLines::Written(file, entry, job.look);
  } else {
    // An owner without component shields the fields outside: names inside a repeated row must not
    // be bound to them.
    owners.push_back({});
    Node& row = AddPart(list, name, entry, nullptr, job.look.letters);
    owners.pop_back();
    Outline made;
    // The mark for MakeRow that this row is already built; lines still waiting have 0 or more.
    made.line = -1;
    row.Add<RowLines>().written = RowLines::Written(file, made, job.look);
    FitRowToList(row, list, job.look);
  }
  list.Find(name)->SetActive(false);
}

bool OutlineBuilder::MakeRow(Node& row, ClassInfo& rowClass) {
  RowLines* lines = row.GetExact<RowLines>();
  if (!lines) return false;
  // Copied out first, because the component that holds it is destroyed on the next line.
  const RowLines::Written written = *lines->written;
  DestroyNow(lines);
  if (written.entry->line >= 0) {
    OutlineBuilder builder(written.file, row);
    builder.Become(row, *written.entry, &rowClass, written.list.letters);
    // Only after all nodes of the row exist, since settings may refer to later ones.
    builder.SetLate();
  } else if (std::ranges::none_of(row.Components(), [&](auto* each) { return &each->Class() == &rowClass; })) {
    // The class must match exactly, a derived one does not count. A mismatch is only logged; the
    // row is still fitted and the answer is still true.
    Log::Error("{}: the rows of {} are no {}", written.file, ListOfRow(row).Name(), rowClass.name);
  }
  FitRowToList(row, ListOfRow(row), written.list);
  return true;
}
