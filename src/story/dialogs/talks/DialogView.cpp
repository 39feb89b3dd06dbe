/*
 * Fills what the player sees of a talk: the speaker's plate and line, the answers, and the picture
 * behind them. Words and answers are set at once, while the picture is a routine that waits for
 * loading and for its tween. bgPath names the picture that is held, so another one can only come
 * after the old one has faded out and been unloaded.
 */
#include "story/dialogs/talks/DialogView.h"

#include "assets/AssetManager.h"
#include "engine/templates/Class.h"
#include "story/dialogs/DialogHelper.h"
#include "story/dialogs/talks/ItemExchangeText.h"
#include "ui/tweens/UGUITweens.h"

static Class<DialogView> dialogViewEntry{"DialogView"};
static Class<ComplexDialogChoiceItem> complexDialogChoiceItemEntry{"ComplexDialogChoiceItem"};

void ComplexDialogChoiceItem::SetData(int newIndex, const std::string& text, Notice onClick) {
  index = newIndex;
  choiceLabel = text;
  onClickCallback = std::move(onClick);
}

void ComplexDialogChoiceItem::Choose() {
  const Notice tell = onClickCallback;  // it may be given to the next cell meanwhile
  tell(this);
}

void ComplexDialogChoiceItem::SlideIn(float delay) {
  const Vec3 outside{500, 0, 0};
  Node& content = contentRoot->node;
  // Moved outside before the tween begins, so that the item does not stand in its place while the
  // delay runs.
  content.rect->SetAnchored3D(outside);
  Tweener::Begin<UGUITweenPosition>(content, outside, Vec3(), 0.4f, delay, EaseMethod::EaseOut, Tweener::Style::Once);
}

void DialogView::ShowWords(const ComplexDialogCellData& cell) {
  titleLabel = cell.title;
  titlePlate.SetActive(!cell.title.empty());
  contentLabel = WordsOfCell(cell);
}

void DialogView::ShowOptions(const ComplexDialogCellData& cell, const ComplexDialogChoiceItem::Notice& onClick) {
  choicesScrollView.SetActive(true);
  choiceItemTemplate.Show(cell.optionDatas, [&](ComplexDialogChoiceItem& item, const auto& option, int index) {
    item.SetData(index, option.text, onClick);
    item.node.SetName(option.objName.empty() ? "Choice[none]" : option.objName);
    // Only the answers of a first cell slide in, 0.05 seconds apart: index 0 at once, index 3
    // after 0.15.
    if (cell.isFirst) item.SlideIn(static_cast<float>(index) * 0.05f);
  });
  DialogHelper::AdjustSelectionScrollView(choicesScrollView, maxDisplayChoiceItemCount);
}

Routine DialogView::ShowBackground(std::string bg) {
  if (bg.empty()) co_return;
  // An empty name has left the picture alone by now. DIALOG_BG_NONE becomes an empty path, which
  // differs from that of a held picture and so takes it away.
  const std::string path = bg == DialogConstDefine::DIALOG_BG_NONE ? "" : "UIPicture/" + bg;
  if (path != bgPath) co_await HideBackground();
  auto& assets = AssetManager::Instance();
  if (path.empty() || !assets.IsAssetExist(path)) co_return;
  if (path != bgPath) {
    if (!assets.LoadAsset(path)) co_return;
    // Noted only after the load was accepted, so that UnloadBackground gives back nothing that was
    // not taken.
    bgPath = path;
  }
  // The wait also ends when the asset will not load any more, and then there may be no picture to
  // show.
  co_await Until([&] { return assets.IsAssetLoaded(path) || !assets.WillLoadAsset(path); });
  const auto picture = assets.GetAsset<Surface>(path);
  if (!picture || bgImage->Texture() == picture) co_return;
  bgImage->node.SetActive(true);
  bgImage->SetTexture(picture);
  bgImage->SetColor(Color::white);
  co_await PlayBackgroundTween(true);
}

Routine DialogView::PlayBackgroundTween(bool forward) {
  if (!bgImageTweener) co_return;
  if (forward) bgImageTweener->ResetToBeginning();
  bgImageTweener->Play(forward);
  co_await RealSeconds(bgImageTweener->duration);
}

Routine DialogView::HideBackground() {
  if (bgImage->Texture()) co_await PlayBackgroundTween(false);
  UnloadBackground();
}

void DialogView::UnloadBackground() {
  bgImage->node.SetActive(false);
  bgImage->SetTexture(nullptr);
  bgImage->SetColor(Color::clear);
  // The path is emptied as it is read, so a second call unloads nothing.
  if (const std::string path = std::exchange(bgPath, ""); !path.empty()) AssetManager::Instance().UnloadAsset(path);
}
