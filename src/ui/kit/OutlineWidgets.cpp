/*
 * Makes the node of an entry look and behave like its widget. WithUsual fills in what an entry
 * leaves unsaid, and MakeWidget then chooses by the components on the node which of the other
 * methods dresses it. These settle the look, give the node its size and surface, add icon and
 * caption through AddWords and then the children. A label or picture that has a surface of its own
 * is wrapped in a frame, which takes over paint and size, while the node itself stays the one that
 * its field refers to.
 */
#include "engine/lists/InfinityScrollView.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Plate.h"
#include "engine/widgets/Toggle.h"
#include "tables/TableText.h"
#include "ui/book/BookStandLone.h"
#include "ui/buttons/RepeatedButton.h"
#include "ui/buttons/TipBtn.h"
#include "ui/icons/CoinDisplay.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/icons/NumberLabel.h"
#include "ui/kit/FittedPicture.h"
#include "ui/kit/Glyphs.h"
#include "ui/kit/OutlineBuilder.h"
#include "ui/kit/OutlineMarks.h"
#include "ui/lists/UGUIScrollView.h"
#include "ui/pages/Page.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/rewards/RewardMarks.h"
#include "ui/scrolling/EnhanceScrollView.h"
#include "ui/selectors/UGUIToggle.h"
#include "ui/tabs/HeightLightGroup.h"
#include "ui/tabs/TabSelectItem.h"
#include "ui/tabs/UITab.h"
#include "ui/texts/CurrencyNumText.h"
#include "ui/texts/TextKit.h"
#include "ui/texts/TimeLeftLabel.h"

namespace {
using WidgetPaint = theme::Paint;

// Derived classes fit as well.
template <class T>
bool IsWidgetOf(const Component& widget) {
  return dynamic_cast<const T*>(&widget);
}

// What is said of a widget without being written. Its lines are for entries that have none.
struct UsualOutline {
  bool (*fits)(const Component&);
  Outline outline;

  UsualOutline(bool (*fits)(const Component&), std::string_view text) : fits(fits), outline(*Outline::Read(text)) {}
};

// The first row of the table that fits is taken, so a derived class has to stand above its base if
// the two are to differ.
const UsualOutline* UsualOutlineOf(const Component& widget) {
  static const UsualOutline all[] = {
      {IsWidgetOf<CommonIconCreateTools>, ".row gap=8  commonIcon"},
      {IsWidgetOf<CoinDisplay>, ".row gap=6  icon.tiny  coinLabel.strong"},
      {IsWidgetOf<NumberLabel>, ".row gap=6  text"},
      {IsWidgetOf<ItemNumberLabel>, ".row gap=6  text"},
      {IsWidgetOf<UITab>, ".tabs +HeightLightGroup  itemClone"},
      {IsWidgetOf<TimeLeftLabel>, "_ +Text"},
      {IsWidgetOf<CurrencyNumText>, "_ +Text"},
      {IsWidgetOf<TextKit>, "_ +Text"},
      {IsWidgetOf<RepeatedButton>, "_ +Button"},
      {IsWidgetOf<TipBtn>, ".round \"?\" +Button"},
      {IsWidgetOf<UGUIToggle>, "_ +Toggle"},
      {IsWidgetOf<RewardMarks>,
       ".stack size=(136,44)  lockObj.caption.center.cover.row.middle $NotReached  "
       "canReceiveObj.primary.slim.cover.hidden $Unreceived +Button  receivedObj.good.row.center.cover :done "
       "$Received"},
  };
  // Found once for each class. A class without a usual outline is remembered too, as null, and not
  // searched for again.
  static std::unordered_map<const ClassInfo*, const UsualOutline*> byClass;
  const auto [known, isNew] = byClass.try_emplace(&widget.Class());
  for (size_t i = 0; isNew && !known->second && i < std::size(all); ++i) {
    if (all[i].fits(widget)) known->second = &all[i];
  }
  return known->second;
}

// The paints that MakeKey gives.
bool IsKey(const OutlineLook& look) {
  using enum theme::Paint;
  return look.paint == Primary || look.paint == Secondary || look.paint == Danger || look.paint == Tile ||
         look.paint == Tab;
}

// Where the outline says nothing, a widget is as large as it has made itself.
void TakeOwnSize(OutlineLook& look, const Node& widget) {
  constexpr float leastField = 160, leastGrown = 100;
  const Vec2 own = widget.rect->SizeDelta();
  // Fields and sliders may be stretched in width, down to 160, but keep the height they were made
  // with.
  if (widget.Get<InputField>() || widget.Get<Slider>() || widget.Get<Dropdown>()) {
    look.least.x = leastField;
    if (look.size.y < 0) look.size.y = own.y;
  } else if (look.grow > 0) {
    // While growing, a widget with something to press must not become smaller than it was made;
    // others may shrink to 100 by 100.
    look.least = widget.GetBelow<Selectable>(true) ? own : Vec2{leastGrown, leastGrown};
  } else {
    // Each axis by itself: a written width of 200 on a widget of 120 by 40 gives 200 by 40.
    look.size = {look.size.x < 0 ? own.x : look.size.x, look.size.y < 0 ? own.y : look.size.y};
  }
}

void DressInput(const Node& input, std::string hint, const OutlineLook::Letters& letters) {
  input.Find("hint")->Get<Text>()->SetText(std::move(hint));
  // Covers the hint as well as the text that is typed, so that both stand in the same place.
  for (Text* label : input.GetAllBelow<Text>(true)) {
    if (letters.across == 0.5f) label->SetAlignment(Alignment::MiddleCenter);
    // Wrapping means a field of several lines. Its text begins at the top left, even if it was
    // centred just above, and is inset from the edges.
    if (!letters.wraps) continue;
    label->SetAlignment(Alignment::UpperLeft);
    label->Rect().SetSizeDelta({-24, -20});
  }
}

OutlineLook Covering() { return dress::Styled({"cover"}); }
}

const Outline& OutlineBuilder::WithUsual(const Outline& entry, const Component* widget) {
  static const Outline cross = *Outline::Read(".danger.round \"×\" size=(48,48) letters=28 +Button");
  const UsualOutline* known = widget ? UsualOutlineOf(*widget) : nullptr;
  // A close line gets the cross, whatever its widget would usually have.
  const Outline* usual = entry.Is("close") ? &cross : known ? &known->outline : nullptr;
  if (!usual) return entry;
  // The answer is a reference, and it holds as long as the builder: kept is a deque, which does
  // not move its entries when it grows.
  Outline& both = kept.emplace_back(entry);
  both.styles.insert(both.styles.end(), usual->styles.begin(), usual->styles.end());
  // The usual settings go in front, so that those of the entry come after them.
  both.settings.insert(both.settings.begin(), usual->settings.begin(), usual->settings.end());
  // A close line with a Button of its own now has two, which is what MakeWidget counts.
  both.parts.insert(both.parts.end(), usual->parts.begin(), usual->parts.end());
  // An icon counts as saying something: a close button with an icon does not get the cross as
  // well.
  if (!entry.HasCaption() && entry.icon.empty()) both.caption = usual->caption;
  if (entry.children.empty()) both.children = usual->children;
  return both;
}

Node& OutlineBuilder::MakeWidget(Job& job) {
  Node& node = job.node;
  const Outline& entry = job.entry;
  // Has to be there before the children are made, because each MakeToggle looks for a group above
  // itself.
  if (entry.Is("tabs") || entry.Is("oneOf")) node.GetOrAdd<ToggleGroup>();
  if (entry.Is("close")) {
    const bool isOwnButton = std::ranges::count(entry.parts, "Button", &form::Part::name) > 1;  // beside the usual one
    // With a field or a Button of its own, the click belongs to the code of the page, and the mark
    // must not close anything by itself.
    node.Add<CloseMark>().closes = entry.field.empty() && !isOwnButton;
  }
  if (entry.Is("backdrop") && node.Get<Button>()) node.Add<CloseMark>();
  // CloseMark looks for this mark to know what to hide. A dialog that is not hidden at first has
  // none, so a close button in it reaches the page.
  if (entry.Is("dialog") && entry.Is("hidden")) node.Add<DialogMark>();
  // A group or mark added above counts as a component too. Such a node passes through the tests
  // below, and reaches MakeGroup at the end if none fits.
  if (node.Components().size() == 1 && !entry.Is("dialog")) return MakeGroup(job);

  if (entry.Is("dialog") || entry.Is("window") || entry.Is("bare") || (&node == &root && node.Get<Page>())) {
    MakeFramed(job);
    return node;
  }
  // The order matters where a node has several of these: a text that is also a button is dressed
  // as a label, and a toggle is asked for before a button.
  if (node.Get<Text>()) return MakeLabel(job);
  if (node.Get<Toggle>()) return MakeToggle(job);
  if (node.Get<Button>()) return MakeButton(job);
  if (entry.Is("bar") && (node.Get<Slider>() || node.Get<Plate>())) return MakeBar(job);
  if (node.Get<TextureKit>() || node.Get<GroupSpriteKit>() || node.Get<FittedPicture>()) return MakePicture(job);
  // A bare Plate is a picture; with paint or children it is the surface of a group.
  if (node.Get<Plate>()) return job.look.paint || !entry.children.empty() ? MakeGroup(job) : MakePicture(job);
  if (node.Get<RedPointComponent>()) return MakeRedPoint(job);
  if (node.Get<ScrollView>() || node.Get<InfinityScrollView>() || node.Get<UGUIScrollView>()) return MakeList(job);
  // A widget with a usual outline has been given its parts as lines, so it must not make them
  // itself as well.
  if (job.widget && job.widget->Class().blank && !UsualOutlineOf(*job.widget)) return MakeBlank(job);
  return MakeGroup(job);
}

Node& OutlineBuilder::MakeGroup(Job& job) {
  auto& [node, entry, widget, handed, usual, look] = job;
  const bool isEmpty = entry.children.empty(), hasWords = !entry.icon.empty() || entry.HasCaption();
  // A line that is nothing but words needs no box: the node itself becomes the label.
  const bool isOnlyCaption = entry.HasCaption() && isEmpty && entry.icon.empty() && !look.paint && !widget;
  if (isOnlyCaption && !look.scrolls) {
    if (look.toEnd) look.letters.across = 1;
    dress::Size(node, look);
    dress::Label(node, look.letters).SetText(CaptionOf(entry));
    return node;
  }
  if (auto* group = dynamic_cast<LayoutGroup*>(widget)) {  // the flow does its work
    group->SetEnabled(false);
    // A way given by a style wins; otherwise the flow copies the kind of group that it replaces.
    look.way = look.way.value_or(node.Get<GridLayout>()  ? FlowLayout::Way::Grid
                                 : node.Get<RowLayout>() ? FlowLayout::Way::Row
                                                         : FlowLayout::Way::Column);
  }
  // What code puts below a node flows if the outline says how.
  const bool takesAll = !entry.field.empty() && (look.way || look.scrolls) && !node.Get<Selectable>();
  // Stands after takesAll has been worked out, so that this default is not mistaken for a way that
  // the outline gave.
  if (!look.way && isEmpty && !look.scrolls) look.way = hasWords ? FlowLayout::Way::Row : FlowLayout::Way::Stack;
  const auto hears = [&](Call call) { return widget && widget->Class().Overrides(call); };
  // A widget that listens to the pointer needs a graphic to be hit. If it has none, the paint None
  // gives it a surface that does the job.
  const bool isPressed = !node.rect->graphic && (hears(Call::OnClick) || hears(Call::OnDown) || hears(Call::OnDrag));
  if (isPressed && !look.paint) look.paint = WidgetPaint::None;
  // The node already has a graphic of another kind, so it cannot carry a painted surface as well.
  if (node.rect->graphic && !node.Get<Plate>()) look.paint.reset();
  // A Plate that nobody paints must neither show nor catch clicks.
  if (Plate* plate = node.Get<Plate>(); plate && !look.paint)
    dress::Surface(node, WidgetPaint::None).SetTakesPointer(false);

  Node& inside = look.scrolls ? MakeScroller(node, look) : dress::Box(node, look).node;
  if (isPressed && node.rect->graphic) node.rect->graphic->SetTakesPointer(true);  // of whatever surface
  inside.GetExact<FlowLayout>()->takesAll = takesAll;
  // In a column, icon and caption would stand one above the other, so they share a row of their
  // own over the children. Keys arrange their words themselves.
  if (hasWords && !isEmpty && look.way.value_or(FlowLayout::Way::Column) == FlowLayout::Way::Column && !IsKey(look)) {
    Node& heading = MakeNode(".heading", &inside);
    const OutlineLook headingLook = dress::Styled({"row", "heading"}, look.letters);
    dress::Box(heading, headingLook).gap = 8;
    AddWords(heading, entry, headingLook);
  } else {
    AddWords(inside, entry, look);
  }
  AddAll(inside, entry, look.letters);
  return widget || !isEmpty ? node : inside;  // code that puts things in needs the inside, code that hides it all of it
}

// Puts a label or a picture into a node that has its surface, icon and caption.
Node* OutlineBuilder::Frame(Job& job, const OutlineLook& look) {
  // The root belongs to whoever asked for the outline and is not wrapped. Callers get null and
  // dress the node itself.
  if (&job.node == &root) return nullptr;
  Node& frame = Wrap(job.node);
  dress::Box(frame, look);
  frame.GetExact<FlowItem>()->isFrame = true;
  return &frame;
}

// The new node takes the place below the parent and is named after the old one with a dot in
// front. The old node keeps its name and components, so fields that refer to it still hold.
Node& OutlineBuilder::Wrap(Node& node) {
  Node& around = MakeNode("." + node.Name(), node.Parent());
  node.SetParent(&around, Keep::Local);
  return around;
}

Node& OutlineBuilder::MakeLabel(Job& job) {
  auto& [node, entry, widget, handed, usual, look] = job;
  if (look.toEnd) look.letters.across = 1;
  // The frame works with this copy, while look is cut down below to what the label itself needs.
  OutlineLook around = look;
  around.way = look.way.value_or(FlowLayout::Way::Row);
  around.centered = look.centered || look.letters.across == 0.5f;
  // One line of text in a well is 46 high unless a height is written.
  if (look.paint == WidgetPaint::Well && look.size.y < 0 && !look.letters.wraps) around.size.y = 46;
  const bool isDressed = look.paint || look.scrolls || !entry.icon.empty() || entry.HasCaption();
  // Scrolled text moves into the content of a scroll view around it. From there on it needs only
  // its letters, and it wraps.
  if (look.scrolls && &node != &root) {
    Node& content = MakeScroller(Wrap(node), look);
    node.SetParent(&content, Keep::Local);
    look = dress::Styled({"prose"}, look.letters);
  } else if (Node* frame = isDressed ? Frame(job, around) : nullptr) {
    // Tells the caption from its value: the caption becomes small and soft, the value bold. Text
    // that wraps stays light, and letters styled by the entry are left alone.
    if (entry.HasCaption() && !look.letters.bold && look.letters.tone == Letters::Tone::Plain) {
      around.Apply({"caption"});
      look.letters.bold = !look.letters.wraps;
    }
    AddWords(*frame, entry, around);
    // The label was in the frame before AddWords added icon and caption, so it is moved behind
    // them.
    node.SetIndex(-1);
    // In a well the value stands at the far end.
    Node* caption = look.paint == WidgetPaint::Well && !around.centered ? frame->Find(".caption") : nullptr;
    if (caption && around.way == FlowLayout::Way::Row && !look.letters.wraps)
      caption->GetExact<FlowItem>()->SetFlexible({1, 0});
    // Paint, padding and size have gone to the frame; keeping them would apply them twice.
    look = dress::Styled({}, look.letters);
  }
  dress::Size(node, look);
  Text& label = dress::Label(node, look.letters);
  // Otherwise a label that is also a button would let the click pass through.
  if (node.Get<Selectable>()) label.SetTakesPointer(true);
  if (!entry.children.empty()) {
    dress::Inside(node, dress::Styled({"free"}));
    AddAll(node, entry, look.letters);
  }
  return node;
}

Node& OutlineBuilder::MakePicture(Job& job) {
  auto& [node, entry, widget, handed, usual, look] = job;
  // With no hint of a size at all it becomes 76 by 76.
  if (look.size.x < 0 && look.size.y < 0 && !look.covers && look.grow == 0) Restyle(job, "medium");
  // A missing side follows the written one: a height of 90 gives a least width of 90. If only the
  // height is missing it follows a fixed width, and is 48 for a picture that grows or has no
  // width.
  if (look.size.x < 0 && look.size.y >= 0 && look.grow == 0) look.least.x = look.size.y;
  if (look.size.y < 0 && !look.covers) look.least.y = look.size.x >= 0 && look.grow == 0 ? look.size.x : 48;
  if (entry.HasCaption()) Complain(entry.line, "a picture has no caption: put both into a group");
  // The size on screen may not be known yet, so the glyph is asked for as large as they come.
  const auto glyph = IconOf(entry, glyphs::Largest);

  if (node.Get<GroupSpriteKit>() || node.Get<Plate>()) {
    Plate& picture = dress::Surface(node, WidgetPaint::None);
    picture.SetSprite(glyph);
    if (look.covers) picture.SetType(Image::Type::Sliced);
  } else {
    // Three cases: an area filled with a plain picture gets a RawImage, one whose texture comes
    // from a TextureKit a FittedPicture that fills it, and one that covers nothing a FittedPicture
    // that fits.
    const bool covers = look.covers && !node.Get<RawImage>();
    const bool isPlain = covers && !node.Get<TextureKit>();  // a colour, or what a camera sees
    RawImage& picture = isPlain ? node.Add<RawImage>() : node.GetOrAdd<FittedPicture>();
    picture.SetTexture(glyph ? glyph->texture : nullptr);
    if (auto* fitted = node.Get<FittedPicture>(); fitted && (covers || entry.Is("backdrop"))) fitted->fills = true;
  }
  // A picture catches clicks only if there is something on it to be clicked.
  node.rect->graphic->SetTakesPointer(node.Get<Selectable>());

  OutlineLook around = look;
  around.way = FlowLayout::Way::Stack;
  around.centered = false;
  // Unless a padding is written, 6 of the frame stay visible around the picture, and 11 for a
  // medal.
  if (around.pad == Vec2::zero) around.pad = Vec2::one * (look.paint == WidgetPaint::Medal ? 11.f : 6.f);
  // Inside a frame the node needs no size of its own. Without paint, or on the root, where Frame
  // answers null, it takes the look itself.
  dress::Size(node, look.paint && Frame(job, around) ? OutlineLook() : look);
  if (!entry.children.empty()) {
    dress::Inside(node, dress::Styled({"stack", "center"}));
    // What lies on a picture is light and bold whatever the letters from above, as the picture may
    // have any colour.
    AddAll(node, entry, dress::Styled({"light", "strong"}).letters);
  }
  return node;
}

Node& OutlineBuilder::MakeButton(Job& job) {
  auto& [node, entry, widget, handed, usual, look] = job;
  const bool isPicture = node.Get<TextureKit>() || node.Get<GroupSpriteKit>() || node.Get<RawImage>();
  if (isPicture) return MakePicture(job);
  // A button over a whole area is there to be clicked, not seen, so it gets no visible paint.
  if (!look.paint) Restyle(job, look.covers ? "plain" : "secondary");
  const bool isSquare = look.size.x > 0 && look.size.x == look.size.y;
  // A key must say something. Children do that, and so does the icon of a square one.
  const bool needsWords = IsKey(look) && entry.children.empty() && !(isSquare && !entry.icon.empty());
  if (needsWords && !entry.HasCaption()) {
    dress::Box(node, look);
    // Better the name of the node, made readable, than an empty key.
    AddWords(node, entry, look, ReadableName(node.Name()));
  } else {
    MakeGroup(job);
  }
  node.rect->graphic->SetTakesPointer(true);
  // A change of colour on press would tint the whole area.
  if (look.covers) node.Get<Button>()->transition = Selectable::Transition::None;
  return node;
}

Node& OutlineBuilder::MakeToggle(Job& job) {
  auto& [node, entry, widget, handed, usual, look] = job;
  Toggle& toggle = *node.Get<Toggle>();
  // Has to be asked before Restyle, which gives the look a paint. A toggle without paint is a box
  // with a tick; one with paint is a key or tile that lights up as a whole.
  const bool isBox = !look.paint;
  if (isBox) {
    Restyle(job, "plain");
    look.way = look.way.value_or(FlowLayout::Way::Row);
    look.least.y = 44;
    look.hugs = true;
  }
  dress::Box(node, look);
  node.rect->graphic->SetTakesPointer(true);
  if (isBox) {
    Node& box = MakeNode(".box", &node);
    dress::Size(box, dress::Styled({"tiny"}));
    dress::Surface(box, WidgetPaint::Field);
    Bind(toggle, "mark", BlankPart(box, "mark", BlankLook::Tick).node);
  } else {
    // Made before the words, so it comes ahead of them among the children.
    Node& mark = MakeNode("mark", &node);
    dress::Size(mark, Covering());
    dress::Surface(mark, IsKey(look) && look.letters.onDark ? WidgetPaint::ChosenTab : WidgetPaint::Chosen)
        .SetRound(look.round);
    Bind(toggle, "mark", mark);
  }
  // Links the toggle to the nearest group above, which MakeWidget makes for tabs and oneOf.
  if (auto* group = node.GetAbove<ToggleGroup>()) Bind(toggle, "group", group->node);
  // An icon or children already tell what the toggle is for, so only a bare one falls back on its
  // name.
  AddWords(node, entry, look, entry.children.empty() && entry.icon.empty() ? ReadableName(node.Name()) : "");
  AddAll(node, entry, look.letters);
  return node;
}

// A slider that only shows, or a picture that is filled. What its lines say lies on it.
Node& OutlineBuilder::MakeBar(Job& job) {
  auto& [node, entry, widget, handed, usual, look] = job;
  look.way = FlowLayout::Way::Stack;
  look.centered = true;
  // Of the letters only the size is kept. The rest is fixed so that the words can be read over
  // both the filled and the empty part.
  look.letters = {.size = look.letters.size, .across = 0.5f, .onDark = true, .bold = true, .outlined = true};
  if (auto* slider = node.Get<Slider>()) {
    dress::Box(node, look);
    // It shows a value and must not be dragged.
    slider->SetInteractable(false);
    slider->transition = Selectable::Transition::None;
    Node& fill = MakeNode("fill", &node);
    fill.rect->Stretch();
    dress::Surface(fill, look.filling);
    Bind(*slider, "fill", fill);
  } else {
    // Here the node itself is the filling, so the track has to be a frame around it. On the root
    // there is no frame, and the node keeps the size of the look.
    const bool isFramed = Frame(job, look);
    dress::Size(node, isFramed ? Covering() : look);
    dress::Surface(node, look.filling).SetType(Image::Type::Filled);
    dress::Inside(node, look);
  }
  AddAll(node, entry, look.letters);
  return node;
}

Node& OutlineBuilder::MakeRedPoint(Job& job) {
  Restyle(job, "dot");
  dress::Size(job.node, job.look);
  return job.node;
}

// A widget that makes its own parts.
Node& OutlineBuilder::MakeBlank(Job& job) {
  auto& [node, entry, widget, handed, usual, look] = job;
  // Comes first, because the tests and sizes below look at what it has made.
  widget->Class().blank(node);
  const bool isTab = node.Get<UITabItem>() || node.Get<TabSelectItem>() || entry.Is("tab");
  // A painted widget with its own Plate and children is laid out like any group; tabs are left out
  // because they have a look of their own.
  if (!isTab && look.paint && node.Get<Plate>() && !entry.children.empty()) return MakeGroup(job);
  if (isTab) {
    Restyle(job, "tab");
  } else {
    if (node.Get<CommonIcon>() && look.size == Vec2{-1, -1} && look.grow == 0) Restyle(job, "medium");
    // After Restyle, so that the made size fills in only what is still open.
    TakeOwnSize(look, node);
  }
  OutlineLook around = look;
  around.way = FlowLayout::Way::Stack;
  around.centered = false;
  dress::Size(node, look.paint && !isTab && Frame(job, around) ? OutlineLook() : look);

  if (node.Get<InputField>()) {
    // An input field shows its caption as the hint, even an empty one, which replaces the hint it
    // was made with.
    DressInput(node, CaptionOf(entry), look.letters);
  } else if (entry.HasCaption()) {
    // It is not known which label matters, so all of them get the caption.
    for (Text* label : node.GetAllBelow<Text>(true)) label->SetText(CaptionOf(entry));
  }
  if (node.Get<EnhanceScrollView>() || node.Get<BookStandLone>()) {
    // These lists have no viewport, so FitRowToList gives the row its natural size.
    AddRow(node, node.Get<BookStandLone>() ? "pageItem" : "item", job);
  } else if (!entry.children.empty()) {
    look.centered = true;
    dress::Inside(node, look);
    AddAll(node, entry, look.letters);
  }
  return node;
}

void OutlineBuilder::AddWords(Node& node, const Outline& entry, const OutlineLook& look, std::string fallback) {
  // Null without an icon, and also for an unknown one, which IconOf has logged; the words are then
  // added without it.
  if (const auto glyph = IconOf(entry, look.icon)) {
    Node& icon = MakeNode(".icon", &node);
    OutlineLook square;
    square.size = {look.icon, look.icon};
    dress::Size(icon, square);
    Plate& picture = dress::Surface(icon, WidgetPaint::None);
    picture.SetSprite(look.letters.onButton ? glyphs::Rimmed(glyph) : glyph);
    // The pointer is meant for the button or row beneath the icon.
    picture.SetTakesPointer(false);
  }
  if (!entry.HasCaption() && fallback.empty()) return;
  // MakeLabel finds this node by its name.
  Node& caption = MakeNode(".caption", &node);
  dress::Size(caption, {});
  dress::Label(caption, look.letters).SetText(entry.HasCaption() ? CaptionOf(entry) : std::move(fallback));
}

std::shared_ptr<const Sprite> OutlineBuilder::IconOf(const Outline& entry, float size) {
  if (entry.icon.empty()) return nullptr;
  // Asked for at twice the size it is shown at: an icon of 30 gives 60.
  auto glyph = glyphs::OfWord(entry.icon, static_cast<int>(size * 2));
  if (!glyph) Complain(entry.line, fmt::format("there is no icon :{}", entry.icon));
  return glyph;
}

std::string OutlineBuilder::CaptionOf(const Outline& entry) {
  // A key is looked up as translated text and wins over a written caption.
  return entry.key.empty() ? dress::Caption(entry.caption) : T(entry.key);
}
