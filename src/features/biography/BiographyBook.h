#pragma once
#include "engine/widgets/Image.h"
#include "features/biography/TurningLeaf.h"
#include "ui/pictures/TextureKit.h"

// Makes a book of a biography's pages: it comes out of the shelf and goes back, and its leaves turn. Nothing else can
// be pressed meanwhile.
class BiographyBook : public Component {
 public:
  Routine StartBookAspect(Vec3 shelfPlace, std::string headIconName);  // until it is there to be opened
  Routine CloseBook(std::optional<Vec3> shelfPlace, std::string headIconName);

  bool IsTurning() const { return !turning.Done(); }
  void OnClickMoveForward();  // what is seen now is turned away
  // `showNew` fills the page with what comes, `showOld` with what is there until the leaf has landed.
  void OnClickMoveBack(Callback<void()> showNew, Callback<void()> showOld);

 private:
  static std::shared_ptr<const Surface> CapturePage();
  Routine MoveForward();
  Routine MoveBack(Callback<void()> showNew, Callback<void()> showOld);

  Ui<Node> openbook{this, "openbook"};  // closed, with the hero on its cover
  Ui<TextureKit> headIcon{this, "headIcon"};
  Ui<TurningLeaf> leaf{this, "leaf"};
  Ui<RawImage> turnPageMask{this, "turnPageMask"};  // a picture of the screen, in front of what changes
  Ui<Node> preventClick{this, "preventClick"};
  Running turning;
};
