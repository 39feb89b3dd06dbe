#pragma once
#include "base/maths/Maths.h"

class VolumeComponent;

// One value of a look that volumes can blend. A volume only has a say in those that it overrides.
class AnyVolumeParameter {
 public:
  AnyVolumeParameter(VolumeComponent* owner, bool overridden);
  AnyVolumeParameter(const AnyVolumeParameter&) = delete;
  virtual ~AnyVolumeParameter() = default;
  virtual void BlendWith(const AnyVolumeParameter& other, float weight) = 0;

  bool overridden;
};

// A group of such values: `class Vignette : public VolumeComponent { VolumeParameter<float> intensity{this, 0, 0, 1};
// };`
class VolumeComponent {
 public:
  VolumeComponent() = default;
  VolumeComponent(const VolumeComponent&) = delete;
  virtual ~VolumeComponent() = default;

  const std::vector<AnyVolumeParameter*>& Parameters() const { return parameters; }
  void BlendWith(const VolumeComponent& other, float weight);  // of the same class

 private:
  friend class AnyVolumeParameter;
  std::vector<AnyVolumeParameter*> parameters;
};

template <class T>
class VolumeParameter : public AnyVolumeParameter {
 public:
  VolumeParameter(VolumeComponent* owner, T value, bool overridden = false)
      : AnyVolumeParameter(owner, overridden), value(std::move(value)) {}
  VolumeParameter(VolumeComponent* owner, T first, T min, T max, bool overridden = false)
    requires std::is_arithmetic_v<T>
      : AnyVolumeParameter(owner, overridden), value(first), min(min), max(max) {}

  const T& Value() const { return value; }
  operator const T&() const { return value; }
  void SetValue(T wanted) {
    if constexpr (std::is_arithmetic_v<T>) {
      value = std::clamp(wanted, min, max);
    } else {
      value = std::move(wanted);
    }
  }
  VolumeParameter& operator=(T wanted) {
    SetValue(std::move(wanted));
    return *this;
  }

  void BlendWith(const AnyVolumeParameter& other, float weight) override {
    const T& goal = static_cast<const VolumeParameter&>(other).value;
    if constexpr (requires { Lerp(value, goal, weight); } && !std::is_integral_v<T>) {
      value = Lerp(value, goal, weight);
    } else if (weight > 0) {
      value = goal;
    }
  }

 private:
  struct NoLimit {};
  using Limit = std::conditional_t<std::is_arithmetic_v<T>, T, NoLimit>;
  static constexpr Limit Lowest() {
    if constexpr (std::is_arithmetic_v<T>)
      return std::numeric_limits<T>::lowest();
    else
      return {};
  }
  static constexpr Limit Highest() {
    if constexpr (std::is_arithmetic_v<T>)
      return std::numeric_limits<T>::max();
    else
      return {};
  }
  T value;
  Limit min = Lowest(), max = Highest();
};
