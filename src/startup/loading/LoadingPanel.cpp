#include "startup/loading/LoadingPanel.h"

#include "base/AnyOf.h"
#include "base/Clock.h"
#include "base/Text.h"
#include "framework/actions/ActionQueueManager.h"
#include "protocol/Enumerations.h"
#include "queries/TableTipWordBlo.h"
#include "tables/TableConfig.h"
#include "ui/tweens/UGUITweener.h"

using namespace ActionQueueId;

static Class<LoadingPanel> loadingPanelEntry{"LoadingPanel",
                                             {{"HideSweepLoadOut", &LoadingPanel::HideSweepLoadOut},
                                              {"OnBlackFadeOutFinished", &LoadingPanel::OnBlackFadeOutFinished}}};

static void InPlaceOfAll(int queue, Callback<void()> action) {
  ActionQueueManager::Instance().ClearQueue(queue, true);
  ActionQueueManager::Instance().EnqueueAction(std::move(action), queue);
}

static void After(float seconds, int queue, Callback<void()> action) {
  ActionQueueManager::Instance().EnqueueAction(ActionQueueHelper::DelayCoroutine(std::move(action), seconds), queue);
}

static void ShowFromTheBeginning(Node& animated) {
  animated.SetActive(true);
  for (auto* tween : animated.GetAll<UGUITweener>()) {
    tween->ResetToBeginning();
    tween->PlayForward();
  }
}

static std::string OneOf(std::string_view names) {
  const auto all = text::Split(names, ",", text::Empty::Drop);
  return all.empty() ? "loading_shipei" : std::string(AnyOf(all));
}

void LoadingPanel::OnCreate() { instance = this; }

void LoadingPanel::DestroyInstance() {
  curtain.Forget();
  for (const int queue :
       {ACTION_QUEUE_SYSTEM_UI_MASK, ACTION_QUEUE_UI_EFFECT_CLOUD, ACTION_QUEUE_UI_EFFECT_BLACK_FADE_OUT}) {
    ActionQueueManager::Instance().ClearQueue(queue, true);
  }
  ClearCloudLoading();
  instance = nullptr;
  DestroyNow(&node);
}

void LoadingPanel::Init() {
  if (!loadingTexture.IsAskedFor()) loadingTexture.Load(OneOf(TableConfig::LoadingImageAssetNames));
}

// --- the screen

void LoadingPanel::ShowLoading(const std::string& tipWord, bool advancesByItself, float) {
  Await(*loadingImg, loadingTexture);
  InPlaceOfAll(ACTION_QUEUE_SYSTEM_UI_MASK, [self = Handle(this), tipWord, advancesByItself] {
    self->autoSlider = advancesByItself;
    self->Show(tipWord, false);
  });
}

void LoadingPanel::ShowFightLoading(const std::string& tipWord, int fightType) {
  const bool isAutoChess = fightType == msg::RoomType::AutoChess;
  if (isAutoChess) {
    fightLoadingTexture.Load(TableConfig::chessBackLoading);
    Await(*acLoading->rawImage, fightLoadingTexture);
  } else if (fightType == msg::RoomType::ExploreSystemFight) {
    fightLoadingTexture.Load(OneOf(TableConfig::exploreLoadingImage));
    Await(*loadingImg, fightLoadingTexture);
  } else {
    fightLoadingTexture.Load(OneOf(TableConfig::LoadingImageAssetNames));
    Await(*loadingImg, loadingTexture, &fightLoadingTexture);
  }
  InPlaceOfAll(ACTION_QUEUE_SYSTEM_UI_MASK,
               [self = Handle(this), tipWord, isAutoChess] { self->Show(tipWord, isAutoChess); });
}

void LoadingPanel::ShowHomeLoading(const std::string& tipWord) {
  if (!tipWord.empty()) tipWordLabel = tipWord;
  homeTexture.Load("loading_homeland_shipei");
  Await(*loadingImg, homeTexture);
  InPlaceOfAll(ACTION_QUEUE_SYSTEM_UI_MASK, [self = Handle(this), tipWord] { self->Show(tipWord, false); });
}

void LoadingPanel::Show(const std::string& tipWord, bool isAutoChess) {
  StopAll();
  clouds->StopAll();
  isSweepDue = false;
  autoChessLoading = isAutoChess;
  acLoading->node.SetActive(isAutoChess);
  ShowOnlySweep(nullptr);
  maskDir = 0;
  loading->SetActive(true);
  if (isAutoChess) acLoading->InitACLoadingPanel();
  masking->node.SetActive(false);
  slider->node.SetActive(true);
  SetPercent(0);
  SetTipWord(tipWord.empty() ? TableTipWordBlo::GetRandomTip() : tipWord);
  isLoading = true;
}

void LoadingPanel::SetTipWord(const std::string& tipWord) {
  tipWordLabel = tipWord;
  tipWordLabel->node.Parent()->SetActive(!tipWord.empty());
}

void LoadingPanel::HideLoading() {
  After(TableConfig::uiMaskHideDelay, ACTION_QUEUE_SYSTEM_UI_MASK, [self = Handle(this)] {
    self->SetPercent(1);
    if (self->curtain.Wishes().empty()) self->ShowOnlySweep(nullptr);
    self->Uncover();
    self->acLoading->node.SetActive(true);
    self->isLoading = false;
  });
}

// The pictures of a battle and of the home land are large and seldom needed.
void LoadingPanel::HideScreen() {
  loading->SetActive(false);
  awaited = {};
  for (LoadingPicture* picture : {&fightLoadingTexture, &homeTexture}) {
    picture->TakeOff(*loadingImg);
    picture->TakeOff(*acLoading->rawImage);
    picture->Release();
  }
}

void LoadingPanel::Await(RawImage& frame, const LoadingPicture& picture, const LoadingPicture* otherwise) {
  awaited = {frame, &picture, otherwise};
  ShowAwaitedPicture();
}

void LoadingPanel::ShowAwaitedPicture() {
  if (!awaited.frame) return;
  if (awaited.picture->PutOn(*awaited.frame) || (awaited.otherwise && awaited.otherwise->PutOn(*awaited.frame))) {
    awaited = {};
  }
}

void LoadingPanel::OnFrame() {
  ShowAwaitedPicture();
  RaiseForgottenMask();
  if (autoChessLoading || !loading->Active()) return;
  if (autoSlider) SetPercent(slider->Value() + TheClock().delta * sliderSpeed);
  FadeMask();
}

void LoadingPanel::FadeMask() {
  if (!maskColor || maskDir == 0) return;
  Color color = maskColor->Color();
  color.a = duration == 0 ? 1 : Clamp01(color.a + static_cast<float>(*maskDir) * TheClock().delta / duration);
  maskColor->SetColor(color);
}

// --- the masks

void LoadingPanel::Cover() {
  HideScreen();
  masking->node.SetActive(true);
  masking->SetColor({1, 1, 1, 0});
  masking->SetTakesPointer(true);
}

// The layer stays for what is still moving out, but only a mask that stands holds the player back.
void LoadingPanel::Uncover() {
  HideScreen();
  masking->SetTakesPointer(IsSweepMarkShow() || IsCloudMaskShow());
}

void LoadingPanel::ShowOnlySweep(Node* sweep) {
  for (Node* each : {sweepLoadIn.Get(), sweepLoadOut.Get(), sweepLoadNoAni.Get()}) each->SetActive(false);
  if (sweep) ShowFromTheBeginning(*sweep);
}

// Who let a mask fall may have gone before raising it: a page that was closed, a scene that never came.
void LoadingPanel::RaiseForgottenMask() {
  constexpr float longest = 20;  // more than a request takes to be given up
  const bool holdsBack = masking->node.Active() && masking->TakesPointer();
  heldBack = holdsBack ? heldBack + TheClock().unscaledDelta : 0;
  if (heldBack < longest) return;
  heldBack = 0;
  Log::Warning("nobody raised a mask over the screen");
  if (IsCloudMaskShow()) HiedCloudMaskImmediately();
  HideSweepMask();
}

void LoadingPanel::ShowSweep(Node* sweep) {
  isSweepDue = true;
  InPlaceOfAll(ACTION_QUEUE_SYSTEM_UI_MASK, [self = Handle(this), sweep] {
    self->isSweepDue = false;
    if (self->IsSweepMarkShow()) return;  // it hangs already, and does not fall anew
    self->Cover();
    self->ShowOnlySweep(sweep);
  });
}

Hold LoadingPanel::LowerCurtain(CurtainFall falls) {
  const bool isHeld = !curtain.Wishes().empty() && IsSweepMarkShow();
  if (!isHeld) ShowSweep(falls == CurtainFall::AtOnce ? sweepLoadNoAni : sweepLoadIn);
  return curtain.Take(falls);
}

void LoadingPanel::HideSweepMask() {
  After(TableConfig::uiMaskHideDelay, ACTION_QUEUE_SYSTEM_UI_MASK, [self = Handle(this)] {
    self->sweepLoadNoAni->SetActive(false);
    if (self->sweepLoadIn->Active()) self->ShowOnlySweep(self->sweepLoadOut);
    self->Uncover();
  });
}

void LoadingPanel::HideSweepLoadOut() {
  if (auto* tween = sweepLoadOut->Get<UGUITweener>()) tween->ResetToBeginning();
  sweepLoadOut->SetActive(false);
}

void LoadingPanel::ShowCloudMask() {
  if (!IsCloudMaskShow()) InPlaceOfAll(ACTION_QUEUE_UI_EFFECT_CLOUD, {this, &LoadingPanel::ShowCloudMaskImmediately});
}

void LoadingPanel::ShowCloudMaskImmediately() {
  if (IsCloudMaskShow()) return;
  Cover();
  clouds->Gather([self = Handle(this)] { self->masking->SetTakesPointer(self->IsSweepMarkShow()); });
}

void LoadingPanel::HiedCloudMask(float timeDelay) {
  After(TableConfig::uiMaskHideDelay + timeDelay, ACTION_QUEUE_UI_EFFECT_CLOUD,
        {this, &LoadingPanel::HiedCloudMaskImmediately});
}

void LoadingPanel::HiedCloudMaskImmediately() {
  HideScreen();
  clouds->Part();
  masking->SetTakesPointer(IsSweepMarkShow());
  if (FinshHideCallBack) Run(TellThatCloudsParted());
}

Routine LoadingPanel::TellThatCloudsParted() {
  co_await Seconds(1.7f);
  std::exchange(FinshHideCallBack, nullptr)();
}

void LoadingPanel::SetCloudFinshHideCallBack(Callback<void()> callback) {
  if (callback) FinshHideCallBack = std::move(callback);
}

void LoadingPanel::ClearCloudLoading() {
  clouds->Clear();
  masking->SetTakesPointer(IsSweepMarkShow());
  ClearCloudFinshHideCallBack();
}

void LoadingPanel::ShowBlackFadeOut(float timeDelay) {
  After(timeDelay, ACTION_QUEUE_UI_EFFECT_BLACK_FADE_OUT, [self = Handle(this)] {
    self->HideScreen();
    ShowFromTheBeginning(*self->blackFadeOut);
  });
}

template ClassInfo& ClassInfo::Of<LoadingPanel>();
