/*
 * Shows a player together with a mount and pets, and counts down their protection. Changes of
 * model or mount go through Dress, which sets both looks at once. Each update tests areas and
 * time, and each view refresh then brings effects and the mount's animation in line with the
 * state. Release lets go of pets, arrow and mount before the base class does its part.
 */
#include "scene/objects/Player.h"

#include "queries/TableHeroBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "queries/TableSceneBlo.h"
#include "render/models/looks/ModelWudiKit.h"
#include "scene/areas/SceneAreas.h"
#include "scene/objects/GameDogzManager.h"
#include "tables/Positions.h"

void Player::Init(const PlayerParam& param) {
  GameObj::Init(param);
  // Compared before the next line overwrites `petIds`; pets are remade only if the list differs.
  const bool hasOtherPets = petIds != param.petIds;
  static_cast<PlayerTraits&>(*this) = param;
  Level = param.Level;
  ShowOnMap = true;
  // Follows the copy of the traits, since hero, fashion and mount are read from them.
  ChangeModel(param.spacielId ? param.spacielId : param.ModelId);
  if (hasOtherPets) LoadDogzModel();
}

void Player::SetHp(int percent) {
  Hp = percent;
  hud.Refresh();
  OnHpChange(percent);
}

void Player::ChangeModel(int modelId) {
  const auto* usual =
      modelId ? nullptr : TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(HeroID, fashionId);
  ModelId = usual ? usual->ModelId : modelId;
  Dress();
}

void Player::SetMount(int id) {
  mountId = id;
  Dress();
}

void Player::Dress() {
  const auto* mountRow = inTheRiding() ? TableSceneBlo::GetSceneMountsById(mountId) : nullptr;
  ModelLook own = ModelLook::OfSailor(ModelId, "_town");
  if (mountRow) own.offset = CommonMethod::ConvertVector3(mountRow->offset);
  SetLook(std::move(own));
  const ModelLook ridden = mountRow ? ModelLook::OfSailor(mountRow->modelId, "_anim") : ModelLook();
  // The same mount, or still none: stopping here keeps it from being loaded again and its
  // particles from being replayed.
  if (ridden == mount.Look()) return;
  if (const auto* left = std::exchange(ridingOn, mountRow)) model.PlayParticles(left->goOff, left->offRoot);
  // `ridingOn` is already set, as OnMountLoaded reads it.
  mount.SetLook(ridden, Root());
  mountAnimation.clear();
}

void Player::OnMountLoaded() {
  mount.PlayParticles(ridingOn->effects, ridingOn->effectRoot);
  mount.PlayParticles(ridingOn->goOn, ridingOn->onRoot);
}

void Player::LoadDogzModel() {
  DismissPets();
  for (const int id : petIds) {
    if (Dogz* pet = GameDogzManager::Instance().CreateFor(*this, id)) pets.emplace_back(pet);
  }
}

void Player::DismissPets() {
  // The list is emptied before any pet is destroyed, so nothing that DestroyObj sets off can
  // disturb this loop.
  for (const auto& pet : std::exchange(pets, {})) {
    if (pet) GameDogzManager::Instance().DestroyObj(pet->GUID);
  }
}

// The mount does the running.
std::string_view Player::WantedAnimation() const { return mount.Model() ? "stand" : CharacterObj::WantedAnimation(); }

void Player::Update(float seconds) {
  CharacterObj::Update(seconds);
  if (std::exchange(areasTestedAt, TPosition()) != TPosition()) SceneAreas::Instance().OnMoved(*this);
  // With frames of 0.4 seconds the sum reaches 1.2 at the third; one second is taken off and 0.2
  // is kept. As 0 still protects, a time of 2 lasts three seconds.
  if (InvincibleTime < 0 || (invincibleSince += seconds) < 1) return;
  invincibleSince -= 1;
  if (--InvincibleTime < 0) hud.Refresh();
}

// Heroes with stars enough carry effects of their own, and who cannot be hurt shines golden.
void Player::RefreshLook() {
  auto* kit = model.GetModelRenderKit();
  if (!kit) return;
  const int enough = FieldOr(TableHeroBlo::GetTableHero(HeroID), &TableHero::ModelParticleStarLimit, 0);
  kit->SetShowSceneParticle(mainHeroStar >= enough && !inTheRiding() && !InState(PostureState_Freeze));
  auto* gold = kit->GetModelFunction<ModelWudiKit>();
  const bool isProtected = InvincibleTime >= 0 && !InState(PostureState_Death);  // or it could not fade
  // Switches only when the shine and the protection disagree, not at each refresh.
  if (!gold || gold->IsEffecting() == isProtected) return;
  if (isProtected) {
    gold->OnWuDiSwitchOn();
  } else {
    gold->OnWuDiSwitchOff();
  }
}

void Player::RefreshView(float seconds) {
  CharacterObj::RefreshView(seconds);
  RefreshLook();
  if (!inTheRiding()) return;
  if (mount.IsShown() != visible()) mount.SetShown(visible());
  // Forgetting the name makes the animation start again once the mount is back in view.
  if (!mount.Model() || !mount.IsShown()) return mountAnimation.clear();
  mount.TurnSmoothly(Direction(), seconds);
  // Asks the base class by name, since the override here answers "stand" for a mounted player.
  if (const auto wanted = CharacterObj::WantedAnimation(); wanted != mountAnimation)
    mount.Play(mountAnimation = wanted);
}

void Player::Release() {
  DismissPets();
  UnLoadTreasureArrow();
  mount.Unload();
  CharacterObj::Release();
}
