#include "ui/book/BookStandLone.h"

#include "engine/lists/BlankRow.h"
#include "engine/widgets/BlankLook.h"

// The book's parts and pages; how a leaf turns stands in BookTurning.cpp.

static Class<BookStandLone> bookStandLoneEntry{"BookStandLone",
                                               {{"OnMouseDragRightPage", &BookStandLone::OnMouseDragRightPage},
                                                {"OnMouseDragLeftPage", &BookStandLone::OnMouseDragLeftPage},
                                                {"OnMouseRelease", &BookStandLone::OnMouseRelease}}};

void BookStandLone::Blank(Node& node) {
  constexpr Vec2 page{340, 300};
  constexpr Color paper = theme::Paper, shade = theme::Night.WithAlpha(0.12f);
  node.GetOrAdd<Rect>().SetSize({2 * page.x, page.y});
  const auto part = [&](const char* name, const BlankLook::Panel& panel, Vec2 pivot, Vec2 at) -> Node& {
    Rect& rect = BlankPanel(MakeNode(name, &node), panel).Rect();
    rect.SetPivot(pivot);
    rect.SetAnchored(at);
    return rect.node;
  };
  const BlankLook::Panel sheet{paper, page, BlankLook::Shape::Field};
  for (const char* name : {"LeftNext", "Left"}) part(name, sheet, {0, 0}, {-page.x, -page.y / 2});
  for (const char* name : {"RightNext", "Right"}) part(name, sheet, {0, 0}, {0, -page.y / 2});
  for (const char* name : {"NextPageClip", "ClippingPlane"}) MakeNode(name, &node).Add<Mask>();
  for (const char* name : {"Left", "Right"}) node.Find(name)->Add<Mask>();  // keeps the shadow on the leaf
  part("Shadow", {shade, page}, {1, 0.12f}, {});
  part("ShadowLTR", {shade, page}, {0, 0.12f}, {});
  part("leftBackground", sheet, {1 + leafBackAt.x / page.x, 0}, {});
  MakeNode("pageItem", &node).rect->SetSize(page);
  MakeNode("pageRoot", &node);
  for (const char* name : {"Left", "Right", "Shadow", "ShadowLTR", "leftBackground", "pageItem"}) {
    node.Find(name)->SetActive(false);
  }
}

void BookStandLone::PagesAre(ClassInfo& sheet) {
  pageItem->SetActive(false);
  BlankRow::Become(*pageItem, sheet, pageItem->rect->Size().x);
}

void BookStandLone::Show(RowFilling pages) {
  EndTurn();
  for (Node* slot : {Left.Get(), LeftNext.Get(), Right.Get(), RightNext.Get()}) SetObjectBack(*slot);
  PagesAre(pages.rowClass);
  pageCount = pages.count;
  UpdateItem = std::move(pages.fill);
  InitPages();
  currentPage = 0;
  StartInitData();
  UpdatePages();
}

void BookStandLone::InitPages() {
  EndTurn();
  bookPages.clear();
  DelateObjectBack(*pageRoot);
  for (int index = 0; index < pageCount; ++index) {
    Node& page = Copy(*pageItem, pageRoot);
    page.SetActive(true);  // so that it is created before it is filled
    UpdateItem(page, index, version);
    page.SetActive(false);
    bookPages.emplace_back(page);
  }
  ++version;
}

// They fill the panel, whatever size a page gives it.
void BookStandLone::FitParts() {
  const Vec2 page{Panel().Size().x / 2, Panel().Size().y};
  for (Node* slot : {Left.Get(), LeftNext.Get(), Right.Get(), RightNext.Get()}) {
    slot->rect->SetSize(page);
    slot->rect->SetAnchored({slot == Left || slot == LeftNext ? -page.x : 0, -page.y / 2});
  }
  leftBackground->rect->SetSize(page);
  leftBackground->rect->SetPivot({1 + leafBackAt.x / page.x, 0});
  RightNext->SetActive(!hasOnePage);
}

void BookStandLone::StartInitData() {
  FitParts();
  const float scale = canvas ? canvas->Scale() : 1;
  pageWidth = (Panel().Size().x * scale - 1) / 2;
  pageHeight = Panel().Size().y * scale;
  Left->SetActive(false);
  Right->SetActive(false);

  const float w = pageWidth / scale, h = pageHeight / scale;
  sb = {0, -h / 2};
  st = {0, h / 2};
  ebl = {-w, -h / 2};
  ebr = {w, -h / 2};
  radius1 = w;
  radius2 = std::hypot(w, h);
  ClippingPlane->rect->SetSizeDelta({2 * w, h + 2 * w});
  for (Node* part : {Shadow.Get(), ShadowLTR.Get(), NextPageClip.Get()}) part->rect->SetSizeDelta({w, h + 0.6f * w});
}

Node* BookStandLone::PageAt(int index) const {
  return index >= 0 && index < TotalPageCount() ? bookPages[index].Get() : nullptr;
}

std::vector<Node*> BookStandLone::PagesIn(const Node& slot) const {
  std::vector<Node*> pages = slot.Children();
  for (const Node* other : {Shadow.Get(), ShadowLTR.Get(), leftBackground.Get(), pageItem.Get()})
    std::erase(pages, other);
  return pages;
}

void BookStandLone::SetObjectBack(Node& slot) {
  for (Node* page : PagesIn(slot)) {
    page->SetActive(false);
    page->SetParent(pageRoot, Keep::Local);
  }
}

void BookStandLone::DelateObjectBack(Node& slot) {
  for (Node* page : PagesIn(slot)) {
    if (std::ranges::find(bookPages, page, &Handle<Node>::Get) != bookPages.end()) continue;  // still in use
    page->SetActive(false);
    Destroy(page);
  }
}

// A page lies in the middle of its slot, wherever it was before.
static void LayInto(Node& slot, Node& page) {
  page.SetParent(&slot, Keep::Local);
  page.rect->Stretch();
  page.SetActive(true);
}

void BookStandLone::PutPage(Node& slot, int index) {
  Node* page = PageAt(index);
  if (!page || page->Parent() != &slot) SetObjectBack(slot);
  if (page) return LayInto(slot, *page);
  if (auto* image = slot.Get<Image>(); image && *background) image->SetSprite(background);
}

void BookStandLone::UpdatePages() {
  if (currentPage >= 1 && currentPage <= TotalPageCount()) PutPage(*LeftNext, currentPage - 1);
  if (currentPage >= 0 && currentPage < TotalPageCount()) PutPage(*RightNext, currentPage);
}

void BookStandLone::LayOn(Node& slot, const Node& resting) {
  slot.SetActive(true);
  slot.SetPosition(resting.Position());
  slot.SetRotation(Panel().node.Rotation());
}

void BookStandLone::DragRightPageToPoint(Vec2 point) {
  EndTurn();
  if (currentPage >= TotalPageCount()) return;
  BeginTurn(FlipModeStandLone::RightToLeft, point);
  LayOn(*Left, *RightNext);
  PutPage(*Left, currentPage);
  Left->SetIndex(0);
  LayOn(*Right, *RightNext);
  PutPage(*Right, currentPage + 1);
  PutPage(*RightNext, currentPage + 2);
  LeftNext->SetIndex(0);
  UpdateBookRTLToPoint(point);
}

void BookStandLone::DragLeftPageToPoint(Vec2 point) {
  EndTurn();
  if (currentPage < 1) return;
  BeginTurn(FlipModeStandLone::LeftToRight, point);
  LayOn(*Right, *LeftNext);
  PutPage(*Right, currentPage - 1);
  Right->SetIndex(0);
  LayOn(*Left, *LeftNext);
  PutPage(*Left, currentPage - 2);
  PutPage(*LeftNext, currentPage - 3);
  RightNext->SetIndex(0);
  UpdateBookLTRToPoint(point);
}

void BookStandLone::OnePageDragLeftPageToPoint(Vec2 point, int index, bool changesChapter) {
  EndTurn();
  if (!PageAt(index)) return;
  BeginTurn(FlipModeStandLone::LeftToRight, point);
  isOnePageTurn = true;
  LayOn(*Right, *LeftNext);
  if (changesChapter) {  // what was shown is of the older set, and no page of this one
    DelateObjectBack(*Right);
    SetObjectBack(*Right);
    for (Node* old : PagesIn(*LeftNext)) LayInto(*Right, *old);
  } else {
    PutPage(*Right, currentPage);
  }
  Right->SetIndex(0);
  LayOn(*Left, *LeftNext);
  leftBackground->SetParent(Left, Keep::Local);
  leftBackground->SetLocalPosition({leafBackAt.x, leafBackAt.y, 0});
  leftBackground->SetLocalRotation({});
  leftBackground->SetActive(true);
  PutPage(*LeftNext, index);
  lastIndex = currentPage = index;
  RightNext->SetIndex(0);
  UpdateBookLTRToPoint(point);
}

void BookStandLone::OnePageDragLeftPageNoTween(int index, bool isNeedFlag, bool changesChapter) {
  Node* page = PageAt(index);
  if (!page) return;
  if (changesChapter) {
    DelateObjectBack(*Right);
    DelateObjectBack(*LeftNext);
  }
  PutPage(*LeftNext, index);
  lastIndex = currentPage = index;
  UpdateFlag(*page, index, isNeedFlag, version);
}

template ClassInfo& ClassInfo::Of<BookStandLone>();
