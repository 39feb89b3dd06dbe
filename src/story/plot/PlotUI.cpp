/*
 * Puts subtitles, bubbles and pictures over a cutscene. The Show calls get an item from FindOrMake
 * under an id, fill it and start its timer. The ids and handles live in uiItems, where a handle
 * can be empty once its item has removed itself. Items that follow a target come back here on late
 * frames for WorldPosToUIPos, which looks through the camera of the current clip.
 */
#include "story/plot/PlotUI.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "story/cutscene/PlotAudioHelper.h"
#include "story/cutscene/PlotClipManager.h"
#include "story/plot/PlotUIItems.h"
#include "tables/TablePlotText.h"
#include "tables/TableTextBlo.h"
#include "ui/widgets/Spawn.h"

static Class<PlotUI> plotUIEntry{"PlotUI"};

// An empty entry counts as a missing one: it is logged, and the key itself is shown.
static std::string GetLocalizedText(const std::string& textId) {
  const std::string text = TableTextBlo::GetPlotText(textId);
  if (text.empty()) Log::Warning("GetLocalizedText: Could not get localized string for text id '{}'", textId);
  return text.empty() ? textId : text;
}

// Goes by the key and not by the shown text, so words without a row stay silent.
static void PlayAudioForText(const std::string& textId) {
  if (const auto* row = TableTextBlo::GetTablePlotText(textId)) PlotAudioHelper::PlayPlotAudio(row->audio);
}

void PlotUI::ShowUI() { node.SetActive(true); }

void PlotUI::HideUI() {
  // The map is emptied before the items go, so nothing destroyed here can still be found by its
  // id.
  for (const auto& [id, item] : std::exchange(uiItems, {})) {
    if (item) Destroy(&item->node);
  }
  // These belong to the layout and are used again, so they are only reset: no texture, and an
  // alpha of 0.
  for (const auto& image : renderTexImages) {
    image->node.SetActive(false);
    image->SetTexture(nullptr);
    image->SetColor({1, 1, 1, 0});
  }
  node.SetActive(false);
}

void PlotUI::Skip() { PlotClipManager::Instance().Skip(); }

PlotUIItem* PlotUI::GetUIItem(const std::string& id) const {
  const auto found = uiItems.find(id);
  return found == uiItems.end() ? nullptr : found->second.Get();
}

void PlotUI::RemoveUIItem(const std::string& id) {
  if (PlotUIItem* item = GetUIItem(id)) Destroy(&item->node);
  uiItems.erase(id);
}

// The path counts only when something is spawned: a known bubble keeps its look even if another
// style is asked for. An id belongs to one kind of item. If "a" is an image, a bubble under "a" is
// refused with an error and the image stays. Callers must expect null.
template <class Item>
Item* PlotUI::FindOrMake(std::string_view operation, const std::string& id, const std::string& path, Node& parent) {
  PlotUIItem* known = GetUIItem(id);
  if (!known) uiItems[id] = known = Spawn<Item>("restobundle/Plot/" + path, parent);
  auto* item = dynamic_cast<Item*>(known);
  if (known && !item) {
    Log::Error("PlotUI: {}: Another UI item with the same id already exists. id = '{}', type = '{}'", operation, id,
               known->Class().name);
  }
  return item;
}

void PlotUI::ShowSubtitle(const std::string& text, float duration) {
  // With one fixed id, a new subtitle overwrites the last one instead of lying over it.
  auto* subtitle = FindOrMake<PlotSubtitle>("ShowSubtitle", "__subtitle", "PlotSubtitle", *subtitleContentRoot);
  if (!subtitle) return;
  subtitle->subTitleLabel = GetLocalizedText(text);
  subtitle->Show(duration);
  PlayAudioForText(text);
}

void PlotUI::ShowChatBubble(const std::string& id, const std::string& style, Node* target, const Vec3& offset,
                            const std::string& text, float duration) {
  // Bubbles without an id are named after the time, so that those of different moments do not
  // replace each other.
  const std::string own = id.empty() ? fmt::format("chatbubble_{}", TheClock().unscaledTime) : id;
  auto* bubble =
      FindOrMake<PlotChatBubble_Generic>("ShowChatBubble", own, "PlotChatBubble_" + style, *chatBubbleContentRoot);
  if (!bubble) return;
  bubble->SetTarget(target, offset);
  bubble->SetText(GetLocalizedText(text));
  bubble->Show(duration);
  PlayAudioForText(text);
}

void PlotUI::ShowImage(const std::string& id, float duration, Node* target, const Vec3& offset,
                       const std::string& showStyle, std::shared_ptr<Surface> texture) {
  auto* image = FindOrMake<PlotImage>("ShowImage", id, "PlotImage", *imageContentRoot);
  if (!image) return;
  image->SetTarget(target, offset);
  image->Show(duration);
  // An unknown style name falls back to Default, which shows the picture without a tween.
  image->SetPicture(std::move(texture), text::FindEnum<PlotUITweenerStyle>(showStyle).value_or(PlotUITweenerStyle{}));
}

RawImage* PlotUI::GetRenderTextureImage(int index) const {
  return index >= 0 && index < renderTexImages.Count() ? &renderTexImages[index] : nullptr;
}

Canvas* PlotUI::RootCanvas() const {
  Canvas* canvas = CanvasOf(node);
  return canvas ? &canvas->Root() : nullptr;
}

Vec2 PlotUI::WorldPosToUIPos(const Vec3& worldPos, const Rect& parentRect) const {
  const PlotClip* clip = PlotClipManager::Instance().GetCurrentPlotClip();
  Canvas* canvas = RootCanvas();
  return PlotUIUtils::WorldPosToUIPos(worldPos, parentRect, clip ? clip->GetFirstActivePlotCamera() : nullptr,
                                      canvas ? canvas->PointerCamera() : nullptr);
}

Vec2 PlotUIUtils::WorldPosToUIPos(const Vec3& worldPos, const Rect& parentRect, const Camera* worldCamera,
                                  Camera* uiCamera) {
  const Vec3 point = worldCamera ? worldCamera->WorldToScreen(worldPos) : Vec3();
  // Only points in front of the camera have a z above 0. Without a camera z stays 0, which gives
  // the invalid position too.
  return point.z > 0 ? ScreenToLocal(parentRect, point.XY(), uiCamera).value_or(UIPosInvalid) : UIPosInvalid;
}
