/*
 * Animates a biography's book: it comes off the shelf, goes back to it, and turns its leaves by
 * means of pictures of the UI. StartBookAspect and CloseBook move the closed book, while the two
 * click methods start a turn and keep it in `turning`, so that one turn runs at a time.
 * CapturePage renders the UI camera into a texture, which the turning leaf or the mask then shows
 * in place of the live page.
 */
#include "features/biography/BiographyBook.h"

#include "engine/cameras/Camera.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "ui/tweens/UGUITweens.h"

static Class<BiographyBook> biographyBookEntry{"BiographyBook"};

static constexpr float bookShowTime = 0.5f, closeTime = 2, readingScale = 2.2f;

// Two moves fill bookShowTime: 0.15 s to rise by 35 units, then 0.5 - 0.15 = 0.35 s to reach the
// anchored origin and grow to 2.2.
Routine BiographyBook::StartBookAspect(Vec3 shelfPlace, std::string headIconName) {
  constexpr float rising = 0.15f;
  const ShownMeanwhile book(*openbook), cover(*preventClick);
  headIcon = headIconName;
  openbook->SetLocalScale(Vec3::one);
  openbook->SetPosition(shelfPlace);
  UGUITweenPosition::Begin(*openbook, rising, openbook->rect->Anchored3D() + Vec3{0, 35, 0});
  co_await Seconds(rising);
  UGUITweenPosition::Begin(*openbook, bookShowTime - rising, {});
  UGUITweenScale::Begin(*openbook, bookShowTime - rising, Vec3::one * readingScale);
  co_await Seconds(bookShowTime - rising);
}

Routine BiographyBook::CloseBook(std::optional<Vec3> shelfPlace, std::string headIconName) {
  const ShownMeanwhile book(*openbook), cover(*preventClick);
  headIcon = headIconName;
  // Starts from the pose in which StartBookAspect ends. Without a shelf place no tween begins, and
  // the book just stays there for closeTime.
  openbook->rect->SetAnchored({});
  openbook->SetLocalScale(Vec3::one * readingScale);
  if (shelfPlace) {
    UGUITweenPosition::Begin(*openbook, closeTime, *shelfPlace, true).method = EaseMethod::EaseInOut;
    UGUITweenScale::Begin(*openbook, closeTime, Vec3::one).method = EaseMethod::EaseInOut;
  }
  co_await Seconds(closeTime);
}

// Of all pages, without the world behind them.
std::shared_ptr<const Surface> BiographyBook::CapturePage() {
  const Node* ui = FindTag("UICamera");
  Camera* camera = ui ? ui->Get<Camera>() : nullptr;
  if (!camera) return nullptr;
  const Vec2 size = camera->PixelArea().Size();
  const auto picture = RenderTexture::Temporary(ToInt(size.x), ToInt(size.y));
  // The camera is shared with the live UI, so its clear mode and its target are put back after
  // this one extra frame.
  const auto clear = camera->GetClear();
  camera->SetClear(Camera::Clear::Color);
  camera->SetTarget(picture);
  camera->Render();
  camera->SetTarget(nullptr);
  camera->SetClear(clear);
  return picture;
}

void BiographyBook::OnClickMoveForward() {
  if (!IsTurning()) turning = Run(MoveForward());
}

Routine BiographyBook::MoveForward() {
  const ShownMeanwhile cover(*preventClick);
  leaf->Turn(CapturePage(), true);
  const ShownMeanwhile turned(leaf->node);
  co_await Seconds(TurningLeaf::turnPageTime);
}

void BiographyBook::OnClickMoveBack(Callback<void()> showNew, Callback<void()> showOld) {
  if (IsTurning()) {
    // During a turn the new contents go in at once, without a leaf, and `showOld` is dropped.
    showNew();
  } else {
    turning = Run(MoveBack(std::move(showNew), std::move(showOld)));
  }
}

Routine BiographyBook::MoveBack(Callback<void()> showNew, Callback<void()> showOld) {
  constexpr float toSettle = 0.2f;  // until new contents have found their places
  const ShownMeanwhile cover(*preventClick);
  // The mask hides the page while it is filled with the new contents, pictured, and filled with
  // the old ones again. Each change gets 0.2 s to settle, and the mask must be gone before the
  // second CapturePage, or that picture would show the mask.
  turnPageMask = CapturePage();
  const auto changeUnseen = [this](Callback<void()> change) -> Routine {
    const ShownMeanwhile before(turnPageMask->node);
    change();
    co_await Seconds(toSettle);
  };
  co_await changeUnseen(showNew);
  const auto picture = CapturePage();
  co_await changeUnseen(showOld);
  leaf->Turn(picture, false);
  const ShownMeanwhile turned(leaf->node);
  co_await Seconds(TurningLeaf::turnPageTime);
  // The leaf stays in view until the routine ends, so it covers the real page while that settles.
  showNew();
  co_await Seconds(toSettle);
}
