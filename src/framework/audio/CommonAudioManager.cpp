/*
 * Runs timed sounds through a small state machine and counts the assets they use. PlayAudio only
 * queues an operation; OnFrame then steps it from loading through an optional delay and playing to
 * a late unloading, with a notice at the start and the end. Accepted loads are entered in
 * refCounters, as preloaded or in use, so that UnloadAllResources can give back what is held. The
 * Bgm methods stand apart from this: they pass music on to AudioTool and can save and restore its
 * state.
 */
#include "framework/audio/CommonAudioManager.h"

#include <ranges>

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "base/Log.h"
#include "common/Sounds.h"
#include "framework/audio/AudioTool.h"
#include "queries/TableSceneBlo.h"
#include "scene/SceneManager.h"

using State = CommonAudioPlayState;

void CommonAudioPlayOperation::Stop() {
  if (IsDone()) return;
  // Set only here, so an operation that ran out or failed to load can be told from one that was
  // stopped through this method.
  isStopped = true;
  CommonAudioManager::Instance().Stop(*this);
}

bool CommonAudioManager::Accepts(const std::string& path, int channel) const {
  return inited && !path.empty() && CommonMethod::IsAudioCopyRightEnable(path) &&
         AudioManager::Instance().Channel(channel).IsOpen();
}

CommonAudioManager::Operation CommonAudioManager::PlayAudio(const std::string& audioAssetPath, int channel,
                                                            float startDelay, float duration,
                                                            std::optional<Vec3> position, Notice onStart,
                                                            Notice onEnd) {
  // Callers get null when the sound is refused, and then neither notice comes.
  if (!Accepts(audioAssetPath, channel)) return nullptr;
  operations.emplace_back(new CommonAudioPlayOperation(audioAssetPath, channel, startDelay, duration, position,
                                                       std::move(onStart), std::move(onEnd)));
  return operations.back();
}

void CommonAudioManager::OnFrame() {
  const auto running = operations;  // whom they tell may play more, or unload everything
  // Operations that a notice adds are not in the copy, so their first step comes in the next
  // frame.
  for (const auto& operation : running | std::views::reverse) Step(*operation);
  std::erase_if(operations, [](const auto& operation) { return operation->IsDone(); });
}

void CommonAudioManager::Step(CommonAudioPlayOperation& operation) {
  const double now = TheClock().unscaledTime;
  switch (operation.state) {
    case State::NotLoaded:
      operation.loadStart = now;
      operation.state = State::Loading;
      if (!Load(operation)) Stop(operation);
      break;
    case State::Loading:
      if (AssetManager::Instance().IsAssetLoaded(operation.assetPath)) {
        operation.state = State::Loaded;
      } else if (now - operation.loadStart > audioAssetLoadTimeout) {
        Stop(operation);
      }
      break;
    case State::Loaded:
      // Zero means the delay has not begun. playStart marks the start of the delay, not of the
      // sound, and onStart is told at that moment.
      if (operation.playStart == 0) {
        operation.playStart = now;
        Tell(operation, operation.onStart);
      }
      // The state is asked again because onStart may have stopped the operation.
      if (operation.state == State::Loaded && now - operation.playStart >= operation.startDelay) Begin(operation);
      break;
    case State::Playing:
      // With playStart 10, a delay of 1 and a duration of 3, the sound begins at about 11 and is
      // over at 14.
      if (now - operation.playStart < operation.startDelay + operation.finalDuration) break;
      if (operation.endsChannel) AudioManager::Instance().Channel(operation.channel).Stop();
      // The state changes before the notice, so a Stop from within onEnd doesn't take the sound
      // for a playing one and cut the channel again.
      operation.state = State::PlayOver;
      operation.playOver = now;
      Tell(operation, operation.onEnd);
      break;
    case State::PlayOver:
      // The asset is held for a while after the end, which spares a new load if the same sound is
      // soon played again.
      if (now - operation.playOver > audioAssetUnloadDelay) LetGo(operation);
      break;
    case State::Unloaded: break;
  }
}

bool CommonAudioManager::Load(CommonAudioPlayOperation& operation) {
  auto& references = refCounters[operation.assetPath];
  if (references.preloadCounter > 0) {
    // A preload already made this load, so its claim passes to the operation: preloaded 1 and in
    // use 0 become 0 and 1, with no second LoadAsset.
    --references.preloadCounter;
  } else if (!AssetManager::Instance().LoadAsset(operation.assetPath, audioAssetLoadPriority)) {
    return false;
  }
  ++references.counter;
  return operation.holdsAsset = true;
}

void CommonAudioManager::Begin(CommonAudioPlayOperation& operation) {
  const auto clip = AssetManager::Instance().GetAsset<AudioClip>(operation.assetPath);
  if (!clip) return Stop(operation);
  const float length = clip->Length();
  operation.finalDuration = operation.duration > 0 ? operation.duration : length;
  // For a clip of 3 seconds, duration 0 plays all 3 and leaves the channel alone; 2 cuts the
  // channel off after 2; 5 lets the clip run out and tells onEnd only after 5. Cutting off stops
  // the whole channel, with whatever else plays there.
  operation.endsChannel = operation.duration > 0 && operation.duration <= length;
  AudioManager::Instance().PlayClipDirect(operation.channel, clip, false, operation.position);
  operation.state = State::Playing;
}

void CommonAudioManager::Stop(CommonAudioPlayOperation& operation) {
  if (operation.IsDone()) return;
  // Read before LetGo moves the state to Unloaded. An operation that was still loading or in its
  // delay ends without onEnd.
  const bool wasPlaying = operation.state == State::Playing;
  LetGo(operation);
  if (!wasPlaying) return;
  if (operation.endsChannel) AudioManager::Instance().Channel(operation.channel).Stop();
  Tell(operation, operation.onEnd);
}

void CommonAudioManager::LetGo(CommonAudioPlayOperation& operation) {
  operation.state = State::Unloaded;
  // The flag makes sure that a load is given back once, and not at all if it was refused.
  if (!std::exchange(operation.holdsAsset, false)) return;
  --refCounters[operation.assetPath].counter;
  AssetManager::Instance().UnloadAsset(operation.assetPath, 1);
}

void CommonAudioManager::Tell(CommonAudioPlayOperation& operation, Notice& notice) {
  // Taken out before the call, so a notice is told at most once, even if it leads back here.
  const auto once = std::exchange(notice, {});
  Guarded("a sound's notice", [&] { once(operation); });
}

bool CommonAudioManager::PreloadAudio(const std::string& audioAssetPath, int channel) {
  if (!Accepts(audioAssetPath, channel)) return false;
  // Only accepted loads are counted, since each count is later given back with an UnloadAsset.
  if (AssetManager::Instance().LoadAsset(audioAssetPath, 5)) ++refCounters[audioAssetPath].preloadCounter;
  return true;
}

bool CommonAudioManager::RetainAudio(const std::string& audioAssetPath, int channel) {
  if (!Accepts(audioAssetPath, channel)) return false;
  if (AssetManager::Instance().LoadAsset(audioAssetPath, 5)) ++refCounters[audioAssetPath].counter;
  return true;
}

// Whatever the switches are by now: what was retained must go.
bool CommonAudioManager::ReleaseAudio(const std::string& audioAssetPath) {
  const auto found = refCounters.find(audioAssetPath);
  // The counter also holds the claims of running operations, so a release without its own
  // RetainAudio would take one of theirs.
  if (found == refCounters.end() || found->second.counter <= 0) return false;
  --found->second.counter;
  return AssetManager::Instance().UnloadAsset(audioAssetPath, 1);
}

void CommonAudioManager::UnloadAllResources() {
  // Operations go first: stopping them lowers the counters, and only what is left, retained or
  // preloaded, is unloaded below. In the other order their assets would be given back twice.
  for (const auto& operation : std::exchange(operations, {}) | std::views::reverse) operation->Stop();
  for (const auto& [path, references] : std::exchange(refCounters, {})) {
    const int held = references.counter + references.preloadCounter;
    if (held > 0) AssetManager::Instance().UnloadAsset(path, held);
  }
}

void CommonAudioManager::ResetAll() {
  if (inited) UnloadAllResources();
}

void CommonAudioManager::UnInit() {
  // The flag falls first, so an onEnd told during the unloading can't start new sounds: Accepts
  // refuses them. ResetAll leaves it set.
  if (std::exchange(inited, false)) UnloadAllResources();
}

bool CommonAudioManager::IsSpecialBgmName(std::string_view bgmName) {
  using namespace CommonAudioSpecialNames;
  return std::ranges::count(std::array{BGM_PAUSE, BGM_RESUME, BGM_STOP, BGM_DEFAULT, BGM_SCENE}, bgmName) > 0;
}

void CommonAudioManager::PlayBgm(const std::string& bgmName) {
  namespace names = CommonAudioSpecialNames;
  static const std::map<std::string_view, void (CommonAudioManager::*)()> commands = {
      {names::BGM_PAUSE, &CommonAudioManager::PauseBgm},
      {names::BGM_RESUME, &CommonAudioManager::ResumeBgm},
      {names::BGM_STOP, &CommonAudioManager::StopBgm},
      {names::BGM_DEFAULT, &CommonAudioManager::RestoreBgm}};
  if (!inited) return;
  // BGM_SCENE is not among the commands, as it stands for a name that is looked up below.
  if (const auto command = commands.find(bgmName); command != commands.end()) return (this->*command->second)();
  std::string name = bgmName;
  if (name == names::BGM_SCENE) {
    const auto& scene = SceneManager::Instance().currentScene;
    const auto* row = scene ? TableSceneBlo::GetTableSceneClient(scene->SceneID) : nullptr;
    if (!row || row->bgSound.empty()) return;
    name = row->bgSound;
  }
  auto& tool = AudioTool::Instance();
  // Asking for the current music again doesn't restart it, even if it is paused or stopped.
  if (name != tool.GetCurrentBackgroundAudioFullName()) tool.LoadAndPlayBackgroundMusic(name);
}

void CommonAudioManager::PauseBgm() {
  if (inited) AudioTool::Instance().PauseBackgroundMusic(true);
}
void CommonAudioManager::ResumeBgm() {
  if (inited) AudioTool::Instance().PauseBackgroundMusic(false);
}
void CommonAudioManager::StopBgm() {
  if (inited) AudioTool::Instance().StopBackgroundMusic();
}

std::optional<CommonAudioManager::BgmStateSnapshot> CommonAudioManager::SnapshotBgm() const {
  if (!inited) return {};
  const auto& tool = AudioTool::Instance();
  return BgmStateSnapshot{tool.IsPlayingBackgroundMusic(), tool.GetCurrentBackgroundAudioFullName()};
}

std::optional<CommonAudioManager::BgmStateSnapshot> CommonAudioManager::SaveBgm() {
  // Without a new snapshot the last saved one stays.
  if (auto snapshot = SnapshotBgm()) savedBgm = snapshot;
  return inited ? savedBgm : std::nullopt;
}

void CommonAudioManager::RestoreBgm() {
  if (savedBgm) RestoreBgm(*savedBgm);
}

void CommonAudioManager::RestoreBgm(const BgmStateSnapshot& snapshot) {
  if (!inited) return;
  auto& tool = AudioTool::Instance();
  if (snapshot.isBgmPlaying) ResumeBgm();
  // Resuming first tells a pause from a stop: if nothing plays even now, the music has to be
  // started anew although its name is the same.
  const bool isStopped = snapshot.isBgmPlaying && !tool.IsPlayingBackgroundMusic();
  if (isStopped || snapshot.bgmName != tool.GetCurrentBackgroundAudioFullName())
    tool.LoadAndPlayBackgroundMusic(snapshot.bgmName);
  if (!snapshot.isBgmPlaying) StopBgm();
}
