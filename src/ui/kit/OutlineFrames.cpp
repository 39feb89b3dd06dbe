/*
 * Builds what surrounds a page, a dialog or a window, and puts the lines of its entry inside.
 * MakeFramed adds the backdrops first and then picks one of three shapes: a bare body, a window on
 * a dimmed ground, or a full page below a bar. Each shape ends in MakeBody, which looks for a node
 * named .bar in its frame, so the bar has to be made before the body. StandsInBar divides the
 * lines between the two.
 */
#include "base/Text.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Plate.h"
#include "ui/kit/OutlineBuilder.h"
#include "ui/kit/SeaBackdrop.h"
#include "ui/pages/Page.h"

namespace {
constexpr Vec2 pageMargin{20, 18};
constexpr float windowWidth = 640, wideWindowWidth = 960, tallWindowHeight = 660;

// A close with children, or a title that names no field, is ordinary content and stays in the
// body.
bool StandsInBar(const Outline& entry) {
  return entry.Is("top") || (entry.Is("close") && entry.children.empty()) ||
         (entry.Is("title") && !entry.field.empty());
}

// SetPaint may replace the letters with those for the new ground, so callers also use this just to
// learn the letters of a bar, with height 0.
OutlineLook LookOfBar(theme::Paint paint, float height) {
  OutlineLook look = dress::Styled({"row"});
  look.SetPaint(paint);
  look.pad = {pageMargin.x, 0};
  look.size.y = height;
  return look;
}

OutlineLook LookOfStack(float gap, Vec2 pad) {
  OutlineLook look;
  look.gap = gap;
  look.pad = pad;
  return look;
}
}

void OutlineBuilder::MakeFramed(Job& job) {
  auto& [node, entry, widget, handed, usual, look] = job;
  const Page* page = node.Get<Page>();
  // A page counts as lying over the scene if it shows the scene or belongs to a layer other than
  // the normal one.
  const bool liesOverScene = page && (page->ShowScene() || page->Layer() != PageLayer::UI_Normal);
  // Without a page, whatever is not bare becomes a window, which is how dialogs get theirs.
  const bool isPopUp = page ? page->PageType() == PageType::Cover : !entry.Is("bare");
  const std::string title = page ? ReadableName(text::Replace(entry.field, "Page", "")) : "";
  const Letters light = dress::Styled({"light"}).letters;
  dress::Size(node, dress::Styled({"cover"}));
  static const Outline deck =
      *Outline::Read("_.backdrop +RawImage +TextureKit textureType=BG_PICTURE textureName=\"deck\"");
  if (entry.Is("deck")) Add(node, deck, light, {"cover"});
  // MakeBody passes over these lines, so no backdrop is made twice.
  for (const Outline& child : entry.children) {
    if (child.Is("backdrop")) Add(node, child, light, {"cover"});
  }

  // A page over the scene gets a window only if it is a Cover or its entry says window; otherwise
  // just the body, dimmed on request.
  if (entry.Is("bare") || (liesOverScene && !isPopUp && !entry.Is("window"))) {
    dress::Inside(node, LookOfStack(0, {}));
    if (entry.Is("dim")) dress::Surface(node, theme::Paint::Dim);
    MakeBody(node, job, light);
  } else if (isPopUp || entry.Is("window")) {
    MakeWindow(node, job, title);
  } else {
    node.Add<SeaBackdrop>();
    dress::Inside(node, LookOfStack(0, {}));
    Node& bar = dress::Box(MakeNode(".bar", &node), LookOfBar(theme::Paint::PageBar, 72)).node;
    MakeTitleBar(bar, job, title, !entry.Is("noCoins"));
    MakeBody(node, job, light);
  }
}

void OutlineBuilder::MakeWindow(Node& ground, Job& job, std::string title) {
  const Outline& entry = job.entry;
  dress::Surface(ground, theme::Paint::Dim);
  OutlineLook around = dress::Styled({"stack", "center"});
  around.pad = {16, 16};
  dress::Inside(ground, around);

  OutlineLook look = LookOfStack(0, {4, 4});
  look.SetPaint(theme::Paint::Window);
  // A size that the entry gives wins on its axis, and wide and tall fill only what is unset: a
  // width of 500 with wide stays 500. Without tall the height stays -1, as the contents want.
  look.size = job.look.size;
  if (look.size.x < 0) look.size.x = entry.Is("wide") ? wideWindowWidth : windowWidth;
  if (look.size.y < 0 && entry.Is("tall")) look.size.y = tallWindowHeight;
  Node& window = dress::Box(MakeNode(".window", &ground), look).node;
  // With nothing to show in a bar none is made, and MakeBody then keeps each line but the
  // backdrops.
  if (!title.empty() || entry.HasCaption() || std::ranges::any_of(entry.children, StandsInBar)) {
    Node& bar = dress::Box(MakeNode(".bar", &window), LookOfBar(theme::Paint::WindowBar, 64)).node;
    MakeTitleBar(bar, job, std::move(title), false);
  }
  MakeBody(window, job, look.letters);
}

void OutlineBuilder::MakeTitleBar(Node& bar, const Job& job, std::string title, bool showsCoins) {
  // Reached by position below: the first two children are the coins, the last is the close button.
  // Keep that order when adding lines.
  static const Outline usual = *Outline::Read(
      "_\n"
      "  .chip :money +NumberLabel coinType=JingBi\n"
      "  .chip :diamond +NumberLabel coinType=ZuanShi +Button +CoinAddComponent PageString=\"RechargePage\"\n"
      "    text\n"
      "    .strong \"+\"\n"
      "  .close");
  const auto& lines = job.entry.children;
  const auto lineWith = [&](std::string_view style) {
    const auto found = std::ranges::find_if(lines, [&](auto& line) { return line.Is(style) && StandsInBar(line); });
    return found == lines.end() ? nullptr : &*found;
  };
  const Letters letters = LookOfBar(theme::Paint::PageBar, 0).letters;

  // The title grows, so what is added after it is pushed to the far end of the bar.
  const OutlineLook titleLook = dress::Styled({"row", "title", "grow"}, letters);
  Node& titleRow = dress::Box(MakeNode(".title", &bar), titleLook).node;
  const Outline* ownTitle = lineWith("title");
  // A copy without the children of the entry, so that AddWords sees only icon and caption. With a
  // title line of its own the caption is left out here and goes into that label instead.
  Outline words;
  words.icon = job.entry.icon;
  words.line = job.entry.line;
  if (!ownTitle) std::tie(words.caption, words.key) = std::tie(job.entry.caption, job.entry.key);
  AddWords(titleRow, words, titleLook, ownTitle ? "" : std::move(title));
  if (ownTitle) {
    Add(titleRow, *ownTitle, letters);
    // Until code says otherwise it reads as the first line does.
    Text* label = titleRow.Children().empty() ? nullptr : titleRow.Children().back()->Get<Text>();
    // The own title was added last, behind a possible icon, hence the last child.
    if (label) label->SetText(CaptionOf(job.entry));
  }

  for (const Outline& line : lines) {
    for (size_t i = 0; line.Is("top") && i < line.children.size(); ++i) {
      // A look without letters from above is enough to learn whether the item brings its own
      // paint. One with an icon but neither paint nor round becomes a chip.
      const Outline& each = line.children[i];
      Add(bar, each, letters,
          LookOf(each, {}, {}).paint || each.icon.empty() || each.Is("round") ? Styles() : Styles{"chip"});
    }
  }
  for (size_t i = 0; showsCoins && i < 2; ++i) Add(bar, usual.children[i], letters);
  // A close line in the entry wins even over noClose; the usual button is for pages only.
  if (const Outline* ownClose = lineWith("close")) {
    Add(bar, *ownClose, letters);
  } else if (job.node.Get<Page>() && !job.entry.Is("noClose")) {
    Add(bar, usual.children.back(), letters);
  }
}

Node& OutlineBuilder::MakeBody(Node& frame, const Job& job, const Letters& letters) {
  const Outline& entry = job.entry;
  const bool hasBar = frame.Find(".bar");
  OutlineLook look = LookOf(entry, letters, {"grow"});
  // Asks whether the setting was written at all, so a written pad of 0 is kept and not replaced by
  // the margin.
  const auto isSet = [&](std::string_view name) {
    return std::ranges::count(entry.settings, name, &form::Setting::name) > 0;
  };
  if (!isSet("pad")) look.pad = pageMargin;
  if (!isSet("gap") && !entry.Is("tight")) look.gap = 14;
  // Size, cover and paint of the entry belong to the frame around; the body only fills what that
  // leaves.
  look.size = {-1, -1};
  look.covers = false;
  look.paint.reset();
  Node& body = MakeNode(".body", &frame);
  Node& inside = look.scrolls ? MakeScroller(body, look) : dress::Box(body, look).node;
  for (const Outline& child : entry.children) {
    if (!child.Is("backdrop") && !(hasBar && StandsInBar(child))) Add(inside, child, look.letters);
  }
  return inside;
}
