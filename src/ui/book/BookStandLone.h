#pragma once
#include "engine/layout/Canvas.h"
#include "engine/lists/RowFilling.h"
#include "engine/widgets/Event.h"
#include "engine/widgets/Image.h"

enum class FlipModeStandLone { RightToLeft, LeftToRight };

// An open book whose pages are nodes, and curl when they are turned. A page is shown by lying in one of four slots:
// `LeftNext` and `RightNext` rest, `Left` and `Right` are the two sides of the leaf that turns. Two masks along the
// fold cut the leaf and uncover what lies beneath. Points are seen from the book's panel.
//   Ui<BookStandLone> book{this, "book"};
//   book->Show(chapter.sections, [](SectionCard& card, const auto& section) { card.Set(section); });
class BookStandLone : public Component {
 public:
  Setting<bool> interactable{this, "interactable", true}, enableShadowEffect{this, "enableShadowEffect", true};
  Setting<std::shared_ptr<const Sprite>> background{this, "background"};  // of a slot without a page
  Setting<bool> hasOnePage{this, "hasOnePage"};  // what lies beneath its right half is seen, and covered by each turn
  Event<> OnFlip{this, "OnFlip"};                // a turn is complete
  Event<>& MainEvent() { return OnFlip; }

  Handle<Canvas> canvas;
  int currentPage = 0;  // the one on the right; after a one-page turn the one that was chosen, on the left
  int pageCount = 0;
  Callback<void(Node& page, int index, int version)> UpdateItem;                   // fills a new page
  Callback<void(Node& page, int index, bool isNeedFlag, int version)> UpdateFlag;  // one that is shown without a turn
  bool isChangeChapter = false;  // the one-page turn under way takes away the last page of an older set
  float pageWidth = 380.49f, pageHeight = 304.5f;  // in pixels

  // A page for each item, open at the first.
  template <std::ranges::input_range Items, class F>
  void Show(Items&& items, F fill) {
    Show(RowFilling::Of(items, std::move(fill)));
  }
  // The class of pages, for books whose template has none.
  template <class Sheet>
  void PagesAre() {
    PagesAre(ClassInfo::Of<Sheet>());
  }
  void PagesAre(ClassInfo& sheet);

  void InitPages();      // `pageCount` new ones
  void StartInitData();  // measures the book
  void UpdatePages();    // puts those around `currentPage` into the slots that rest

  int TotalPageCount() const { return static_cast<int>(bookPages.size()); }
  Node* GetCurrentChapterSection() const { return PageAt(currentPage); }
  void ResetCurPage() { currentPage = lastIndex; }
  Vec2 EndBottomLeft() const { return ebl; }
  Vec2 EndBottomRight() const { return ebr; }
  float Height() const { return Panel().Size().y; }
  Vec2 transformPoint(const Vec3& global) const { return Panel().node.ToLocal(global).XY(); }
  bool IsTurning() const { return turn != Turn::None; }

  // A turn of a leaf: begun at a point, followed, and let go.
  void DragRightPageToPoint(Vec2 point);
  void DragLeftPageToPoint(Vec2 point);
  void UpdateBookRTLToPoint(Vec2 followLocation);
  void UpdateBookLTRToPoint(Vec2 followLocation);
  void ReleasePage();  // it glides to the nearer corner

  // A book that shows one page, on the left, and turns from it to any other.
  void OnePageDragLeftPageToPoint(Vec2 point, int index, bool changesChapter);
  void OnePageDragLeftPageNoTween(int index, bool isNeedFlag, bool changesChapter);
  void BeforeUpdatePosition();
  void UpdateBookLTRToPointCopy(Vec2 followLocation);  // leaves every part under its parent
  void AfterUpdatePosition() {}

  // The same by the player.
  void OnMouseDragRightPage();
  void OnMouseDragLeftPage();
  void OnMouseRelease();
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent&) override {}  // the corner follows in each frame
  void OnEndDrag(PointerEvent&) override { OnMouseRelease(); }

  void OnFrame() override;
  void OnEnable() override;
  static void Blank(Node& node);

 private:
  static constexpr Vec2 leafBackAt{202, 0};  // `leftBackground`, in `Left`
  enum class Turn { None, Held, Completing, FallingBack };
  struct Fold {
    Vec2 foot;    // where it meets the book's lower edge
    float angle;  // in degrees
  };

  void Show(RowFilling pages);
  Rect& Panel() const { return BookPanel ? *BookPanel : *node.rect; }
  Node* PageAt(int index) const;
  void FitParts();
  void PutPage(Node& slot, int index);
  void SetObjectBack(Node& slot);
  void DelateObjectBack(Node& slot);  // destroys the pages of older sets
  std::vector<Node*> PagesIn(const Node& slot) const;
  void LayOn(Node& slot, const Node& resting);

  void BeginTurn(FlipModeStandLone direction, Vec2 point);
  void UpdateBook(Vec2 followLocation);
  Vec2 Calc_C_Position(Vec2 followLocation) const;
  Fold Calc_T0_T1_Angle(Vec2 corner, Vec2 bookCorner) const;
  void Curl(Vec2 followLocation);
  void Put(Node& part, Vec2 point, float angle) const;
  std::optional<Vec2> PointerAt(Vec2 screen) const;
  void TakeHold(void (BookStandLone::*drag)(Vec2));
  Routine TweenTo(Vec2 to);
  void EndTurn();
  void Flip();

  Maybe<Rect> BookPanel{this, "BookPanel"};  // else its own
  Ui<Node> ClippingPlane{this, "ClippingPlane"}, NextPageClip{this, "NextPageClip"};
  Ui<Node> Shadow{this, "Shadow"}, ShadowLTR{this, "ShadowLTR"};
  Ui<Node> Left{this, "Left"}, LeftNext{this, "LeftNext"}, Right{this, "Right"}, RightNext{this, "RightNext"};
  Ui<Node> leftBackground{this, "leftBackground"};  // the back of the leaf in a one-page turn
  Ui<Node> pageItem{this, "pageItem"}, pageRoot{this, "pageRoot"};
  std::vector<Handle<Node>> bookPages;
  int version = 1, lastIndex = 0;

  Vec2 sb, st, ebl, ebr;           // the spine's bottom and top, the book's lower corners
  float radius1 = 0, radius2 = 0;  // how far a page's corner reaches from those two
  Vec2 c, f;                       // that corner, and the point that it follows
  FlipModeStandLone mode = FlipModeStandLone::RightToLeft;
  Turn turn = Turn::None;
  bool isOnePageTurn = false, followsPointer = false;
  Running glide;
};
extern template ClassInfo& ClassInfo::Of<BookStandLone>();
