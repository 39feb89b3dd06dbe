#pragma once
#include "engine/animation/Animator.h"
#include "render/models/animator/AnimationLayer.h"

// What was asked of one layer of an animator at one priority. When the newest play has run its length, the newest of
// those that are still active shows again, where it would be had it never been hidden.
class AnimatorCtrlPriorityLayer {
 public:
  class OncePlay {
   public:
    OncePlay(Animator* animator, int layer) : animator(animator), layer(layer) {}

    void Enable(std::string_view name, float time);  // a negative time: none was given
    void Enable(std::string_view name);              // ends at its first step, unless it loops
    void EnablePause(std::string_view name, float time);
    void Disable() { isEnable = false; }
    bool IsEnable() const { return isEnable; }
    bool IsLoop() const { return duration <= 0; }  // lasts until it is cleared or replaced
    void Tick();

    void OnPlay();
    void Play();
    void CrossFade();
    void CrossFadeInFixedTime();

    std::string aniName;
    int instanceID = 0;

   private:
    void Fill(std::string_view name, float time, float newSpeed, float length);
    bool SetSpeed();  // false without an animator

    static inline int InstanceIDCounter = 0;
    Handle<Animator> animator;
    int layer;
    float noralizeTime = -1, speed = 1, duration = 0, passTime = 0;
    bool isEnable = false;
  };

  AnimatorCtrlPriorityLayer(Animator* animator, AnimationLayer layer, AnimatorCtrlLayerPriority priority, int slots);

  // All answer the id of the new play. A time outside of 0 to 1 counts as 0.
  int Play(std::string_view aniName, float normalizeTime, float speed);
  int Play(std::string_view aniName, float speed);
  int CrossFade(std::string_view aniName, float normalizeTime, float fadeTime);
  int CrossFadeInFixedTime(std::string_view aniName, float fadeTime);

  void Tick();
  bool IsBusy() const { return !oncePlayIndexCache.empty(); }
  void ClearPlay(int instanceID);
  void Clear();  // and nothing is resumed
  OncePlay* GetOncePlayByInstanceID(int id);
  OncePlay* GetCurrentOncePlay();

  const AnimationLayer layer;
  const AnimatorCtrlLayerPriority priority;

 private:
  int GenerateOncePlay(std::string_view aniName, float time, float speed);
  int GenerateIndex();
  void OnCtrlPlayUpdate();

  Handle<Animator> animator;
  std::vector<OncePlay> oncePlayCache;
  std::vector<int> oncePlayIndexCache;  // the active slots, oldest first
  int curOncePlayInstanceID = -1;
  int index = 0;
};
