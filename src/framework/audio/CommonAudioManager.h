#pragma once
#include "framework/audio/CommonAudioPlayOperation.h"
#include "framework/core/Singleton_Enjin.h"

// Background music that is no name but a command.
namespace CommonAudioSpecialNames {
inline constexpr const char *BGM_PAUSE = "_pause", *BGM_RESUME = "_resume", *BGM_STOP = "_stop",
                            *BGM_DEFAULT = "_defualt",  // what `SaveBgm` kept
                                *BGM_SCENE = "_scene";
}

// Sound for stories and dialogs: each play is an operation that can be followed and stopped. Paths are whole ones.
// Refuses everything until `Init` and after `UnInit`.
class CommonAudioManager : public Singleton_Enjin<CommonAudioManager> {
 public:
  struct BgmStateSnapshot {
    bool isBgmPlaying;
    std::string bgmName;
  };
  using Operation = std::shared_ptr<CommonAudioPlayOperation>;
  using Notice = CommonAudioPlayOperation::Notice;

  void Init() { inited = true; }
  void UnInit();
  void ResetAll();
  void UnloadAllResources();

  Operation PlayAudio(const std::string& audioAssetPath, int channel, float startDelay = 0, float duration = 0,
                      std::optional<Vec3> position = {}, Notice onStart = {}, Notice onEnd = {});
  bool PreloadAudio(const std::string& audioAssetPath, int channel);  // for the next operation that plays it
  bool RetainAudio(const std::string& audioAssetPath, int channel);
  bool ReleaseAudio(const std::string& audioAssetPath);

  static bool IsSpecialBgmName(std::string_view bgmName);
  void PlayBgm(const std::string& bgmName);
  void PauseBgm();
  void ResumeBgm();
  void StopBgm();
  std::optional<BgmStateSnapshot> SnapshotBgm() const;
  std::optional<BgmStateSnapshot> SaveBgm();
  void RestoreBgm();
  void RestoreBgm(const BgmStateSnapshot& snapshot);

  void OnFrame() override;
  void OnDestroy() override { UnInit(); }

  int audioAssetLoadPriority = 100;
  float audioAssetLoadTimeout = 5;
  float audioAssetUnloadDelay = 3;

 private:
  struct RefCounter {
    int counter = 0;         // held by operations and by `RetainAudio`
    int preloadCounter = 0;  // held by `PreloadAudio`, for an operation to take over
  };
  bool inited = false;
  std::unordered_map<std::string, RefCounter> refCounters;
  std::vector<Operation> operations;
  std::optional<BgmStateSnapshot> savedBgm;

  bool Accepts(const std::string& path, int channel) const;
  void Step(CommonAudioPlayOperation& operation);
  bool Load(CommonAudioPlayOperation& operation);
  void Begin(CommonAudioPlayOperation& operation);
  void LetGo(CommonAudioPlayOperation& operation);
  friend class CommonAudioPlayOperation;
  void Stop(CommonAudioPlayOperation& operation);
  static void Tell(CommonAudioPlayOperation& operation, Notice& notice);
};
