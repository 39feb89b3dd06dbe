#include "ui/widgets/SmallWidgets.h"

#include "base/Text.h"
#include "engine/device/Desktop.h"
#include "framework/audio/AudioTool.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/UIAudioManager.h"

static Class<PlayUIAudio> playUIAudio{"PlayUIAudio"};
static Class<PlayUIAudioInBundle> playUIAudioInBundle{"PlayUIAudioInBundle"};
static Class<CopyToClipBoard> copyToClipBoard{"CopyToClipBoard", {{"Copy", &CopyToClipBoard::Copy}}};
static Class<TMPWebUrlLink> webUrlLink{"TMPWebUrlLink"};
static Class<ImageNativeSize> imageNativeSize{"ImageNativeSize"};
static Class<CommonPrefab> commonPrefab{"CommonPrefab"};

void PlayUIAudio::Play() { UIAudioManager::Instance().PlayUIAudio(clipName); }

void PlayUIAudio::OnClick(PointerEvent&) {
  const auto* control = node.Get<Selectable>();
  if (!control || control->Interactable() || PlayEvenIfInteraction) Play();
}

void PlayUIAudio::OnEnable() {
  if (PlayWhenEnable) Play();
}

void PlayUIAudioInBundle::OnClick(PointerEvent&) { AudioTool::Instance().LoadAndPlayAudioUI(clipName); }

void CopyToClipBoard::Copy() {
  const auto* label = node.Get<Text>();
  if (!label) return;
  TheDesktop().SetClipboard(std::string(text::Trim(label->GetText())));
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Copied to clipboard", TableType::TableTextFullContent);
}

void TMPWebUrlLink::OnStart() {
  auto* links = node.Get<RichTextLinkEventHandler>();
  if (!links) return;
  links->onLinkClick.Add([](const std::string& id) {
    constexpr std::string_view url = "url=";
    if (id.starts_with(url)) TheDesktop().Open(id.substr(url.size()));
  });
}

void ImageNativeSize::OnFrame() {
  if (UpdateSet) Fit();
}

void ImageNativeSize::Fit() {
  if (auto* graphic = node.Get<Graphic>()) graphic->SetNativeSize();
}

template ClassInfo& ClassInfo::Of<CommonPrefab>();
template ClassInfo& ClassInfo::Of<CopyToClipBoard>();
template ClassInfo& ClassInfo::Of<ImageNativeSize>();
template ClassInfo& ClassInfo::Of<PlayUIAudio>();
template ClassInfo& ClassInfo::Of<PlayUIAudioInBundle>();
template ClassInfo& ClassInfo::Of<TMPWebUrlLink>();
