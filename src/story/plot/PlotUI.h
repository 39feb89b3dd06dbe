#pragma once
#include "engine/cameras/Camera.h"
#include "engine/layout/Canvas.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"

class PlotUIItem;

// Lies over a playing cutscene: subtitles, speech bubbles and pictures, and the way out of it.
class PlotUI : public Component {
 public:
  static PlotUI* Instance() { return instance; }  // none until a cutscene was played

  void ShowUI();
  void HideUI();  // and nothing is left of what it showed

  // Texts are keys of `TablePlotText`, and are spoken if they have a voice; others show as they are. A duration of 0
  // is without an end. What comes under a known id takes its place.
  void ShowSubtitle(const std::string& text, float duration);
  void ShowChatBubble(const std::string& id, const std::string& style, Node* target, const Vec3& offset,
                      const std::string& text, float duration);
  void ShowImage(const std::string& id, float duration, Node* target, const Vec3& offset, const std::string& showStyle,
                 std::shared_ptr<Surface> texture);
  PlotUIItem* GetUIItem(const std::string& id) const;
  void RemoveUIItem(const std::string& id);

  RawImage* GetRenderTextureImage(int index) const;  // for what further cameras see; none beyond the last
  Canvas* RootCanvas() const;
  Vec2 WorldPosToUIPos(const Vec3& worldPos, const Rect& parentRect) const;  // as the cutscene's camera sees it

  void OnCreate() override { instance = this; }

 private:
  template <class Item>
  Item* FindOrMake(std::string_view operation, const std::string& id, const std::string& path, Node& parent);
  void Skip();

  static inline Handle<PlotUI> instance;
  Ui<Node> imageContentRoot{this, "imageContentRoot"}, chatBubbleContentRoot{this, "chatBubbleContentRoot"};
  Ui<Node> subtitleContentRoot{this, "subtitleContentRoot"};
  Ui<Button> skipButton{this, "skipButton", &PlotUI::Skip};
  UiList<RawImage> renderTexImages{this, "renderTexImages", 1};
  std::map<std::string, Handle<PlotUIItem>> uiItems;
};

struct PlotUIUtils {
  static constexpr Vec2 UIPosInvalid{100000, 100000};  // of a point that the camera does not see
  static Vec2 WorldPosToUIPos(const Vec3& worldPos, const Rect& parentRect, const Camera* worldCamera,
                              Camera* uiCamera);
};
