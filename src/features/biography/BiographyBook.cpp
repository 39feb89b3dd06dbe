#include "features/biography/BiographyBook.h"

#include "engine/cameras/Camera.h"
#include "ui/tweens/UGUITweens.h"

static Class<BiographyBook> biographyBookEntry{"BiographyBook"};

static constexpr float bookShowTime = 0.5f, closeTime = 2, readingScale = 2.2f;

// What was under way has ended with the last time that it was seen.
void BiographyBook::OnEnable() {
  openbook.SetActive(false);
  leaf.SetActive(false);
  turnPageMask.SetActive(false);
  preventClick.SetActive(false);
}

void BiographyBook::SetFlying(const std::string& headIconName) {
  headIcon = headIconName;
  openbook.SetActive(true);
  preventClick.SetActive(true);
}

Routine BiographyBook::StartBookAspect(Vec3 shelfPlace, std::string headIconName) {
  constexpr float rising = 0.15f;
  SetFlying(headIconName);
  openbook->SetLocalScale(Vec3::one);
  openbook->SetPosition(shelfPlace);
  UGUITweenPosition::Begin(*openbook, rising, openbook->rect->Anchored3D() + Vec3{0, 35, 0});
  co_await Seconds(rising);
  UGUITweenPosition::Begin(*openbook, bookShowTime - rising, {});
  UGUITweenScale::Begin(*openbook, bookShowTime - rising, Vec3::one * readingScale);
  co_await Seconds(bookShowTime - rising);
  openbook.SetActive(false);
  preventClick.SetActive(false);
}

Routine BiographyBook::CloseBook(std::optional<Vec3> shelfPlace, std::string headIconName) {
  SetFlying(headIconName);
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
  preventClick.SetActive(true);
  leaf->Turn(CapturePage(), true);
  leaf.SetActive(true);
  co_await Seconds(TurningLeaf::turnPageTime);
  leaf.SetActive(false);
  preventClick.SetActive(false);
}

void BiographyBook::OnClickMoveBack(Callback<void()> showNew, Callback<void()> showOld) {
  if (IsTurning()) {
    showNew();
  } else {
    turning = Run(MoveBack(std::move(showNew), std::move(showOld)));
  }
}

Routine BiographyBook::MoveBack(Callback<void()> showNew, Callback<void()> showOld) {
  constexpr float toSettle = 0.2f;  // until new contents have found their places
  preventClick.SetActive(true);
  turnPageMask = CapturePage();
  turnPageMask.SetActive(true);
  showNew();
  co_await Seconds(toSettle);
  turnPageMask.SetActive(false);
  const auto picture = CapturePage();
  turnPageMask.SetActive(true);
  showOld();
  co_await Seconds(toSettle);
  turnPageMask.SetActive(false);
  leaf->Turn(picture, false);
  leaf.SetActive(true);
  co_await Seconds(TurningLeaf::turnPageTime);
  showNew();
  co_await Seconds(toSettle);
  leaf.SetActive(false);
  preventClick.SetActive(false);
}
