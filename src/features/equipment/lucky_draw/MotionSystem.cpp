/*
 * Runs the 3D side of the draw: it places the keeper's model in the scene, stacks one pair of
 * signs per grade, dresses the sacks and plays idle actions. InitMotionSystem requests the model
 * and raises InitBagScript; OnFrame then tries ChangeBagTexture until model and materials are
 * there, and marks the sacks once. SelectModelTab stores choseLevel, which that first dressing
 * uses. The methods look the model's parts up again by name on every use, so they cope with a
 * model that has not arrived. LeaveScene must run before the scene is unloaded.
 */
#include "features/equipment/lucky_draw/MotionSystem.h"

#include "assets/AssetManager.h"
#include "base/Random.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/input/PointerEvent.h"
#include "engine/looks/Renderer.h"
#include "engine/space/Collider.h"
#include "features/equipment/lucky_draw/EquipmentWorkshopBlo.h"
#include "features/equipment/lucky_draw/WorkshopMarks.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "render/tools/ShaderLoadHelper.h"
#include "tables/TableHero.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/Page.h"
#include "ui/tweens/UGUITweens.h"

static Class<EquipSceneSack> equipSceneSackEntry{"EquipSceneSack"};
static Class<EquipSceneTab> equipSceneTabEntry{"EquipSceneTab"};
static Class<MotionSystem> motionSystemEntry{"MotionSystem"};

namespace {
// The order matters: ChangeBagTexture uses these values as indexes into its array of materials.
enum class Dress { Small, Big, Board };
// Each sack has three parts that share one material, while both boards share a third. Renderers
// returns its result in this same order.
constexpr std::pair<const char*, Dress> parts[] = {
    {"zbgf_daizi_008", Dress::Small},  {"zbgf_daizi_06", Dress::Small},   {"zbgf_shengzi_02", Dress::Small},
    {"zbgf_daizi_007", Dress::Big},    {"zbgf_daizi_05", Dress::Big},     {"zbgf_shengzi_01", Dress::Big},
    {"zbgf_paiizi_501", Dress::Board}, {"zbgf_paiizi_502", Dress::Board},
};

// An empty path gives null without a lookup. ChangeBagTexture treats null as not ready, and a sign
// then keeps the material it was copied with.
std::shared_ptr<Material> LoadedMaterial(std::string_view path) {
  return path.empty() ? nullptr : AssetManager::Instance().GetAsset<Material>(std::string(path));
}
}

// Builds a path from the scene's root, such as "/110_gongfang_001/Models/SceneAnchor".
Node* MotionSystem::FindInScene(std::string_view path) { return Find(fmt::format("/{}/{}", sceneName, path)); }

// An unknown hero changes nothing. Otherwise curModelId starts as the hero's default model and
// becomes that of the worn fashion if the player owns the hero. It selects the actions; the model
// set below is the keeper in either case.
void MotionSystem::InitMotionSystem(int heroId) {
  const auto* row = tableHeroDao.GetById(heroId);
  if (!row) return;
  curModelId = row->modelId;
  const auto hero = row->isHero > 0 ? Role().GetHeroData(heroId) : nullptr;
  if (hero && hero->IsHave()) {
    const auto* worn = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, hero->fashionId);
    if (worn) curModelId = worn->ModelId;
  }
  uiModelKit->ClearModel();
  uiModelKit->SetModel("gongfang_keeper", "_anim", "SceneActor");
  // Makes OnFrame dress and mark the new model, whose parts may not exist yet at this point.
  InitBagScript = true;
  if (Node* place = FindInScene("Models/SceneAnchor")) {
    uiModelKit->modelTrans->SetParent(place, Keep::Local);
    uiModelKit->modelTrans->SetActive(true);
    uiModelKit->modelTrans->SetLocalScale(Vec3::one);
    uiModelKit->modelTrans->SetLocalPosition({-1.68f, 0.18f, -5.8f});
  }
  emogis = TableHeroSceneActionBlo::GetEquipLuckDrawActions(curModelId);
  // Ends the loop of an earlier call, so that only one loop plays actions.
  idle.Stop();
  idle = Run(Idle());
}

// The signs belong to the scene, so the pointers in tabs are dropped before they dangle. The
// model's holder was moved into the scene by InitMotionSystem and has to come back under the kit,
// or it would be destroyed along with the scene.
void MotionSystem::LeaveScene() {
  idle.Stop();
  tabs.clear();
  uiModelKit->UnloadModel();
  uiModelKit->modelTrans->SetParent(&uiModelKit->node, Keep::Local);
}

Routine MotionSystem::Idle() {
  for (;;) {
    // The first action is tried at once, the next after 15 seconds. A try that RandomPlayAction
    // turns down is simply left out until the next round.
    RandomPlayAction();
    co_await Seconds(15);
  }
}

void MotionSystem::RandomPlayAction() {
  if (emogis.empty() || !uiModelKit->CanPlayNextAction(curModelId)) return;
  const int count = static_cast<int>(emogis.size());
  // Draws again while the action equals the last one, so none plays twice in a row. With a single
  // action the count check ends the loop, which would otherwise spin forever.
  int index = Random::Int(0, count);
  while (count > 1 && index == lastRandomIndex) index = Random::Int(0, count);
  lastRandomIndex = index;
  uiModelKit->PlayAction(*emogis[index], true);
}

void MotionSystem::OnUp(PointerEvent& event) {
  if (event.brokenOff) return;
  const auto* page = node.GetAbove<Page>();
  // Only a release almost where the press began counts as a tap on the keeper; the touch effect
  // below also follows a longer move.
  if (Distance(event.position, event.pressPosition) < 0.3f) RandomPlayAction();
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_xiuxian_dianji, page ? &page->node : &node,
                                       [point = event.hit.point](Node& effect) { effect.SetPosition(point); });
}

void MotionSystem::OnClick(PointerEvent& event) {
  if (!event.dragging) onTap(event.position);
}

// Signs lean on each other, each a little behind the one below.
void MotionSystem::SetModelTabs(const std::vector<msg::Ref<msg::ExtractEquipConfig>>& configs) {
  Node* area = FindInScene("Models/SceneAnchor/SectionAnchor");
  Node *plain = area ? area->Find("zbgf_zhuozi_03") : nullptr, *chosen = area ? area->Find("zbgf_zhuozi_06") : nullptr;
  if (!plain || !chosen) return;
  plain->SetActive(false);
  chosen->SetActive(false);
  // These pointers lead to signs that are destroyed just below.
  tabs.clear();
  Node* home = area->Find("TabTransform");
  if (!home) home = &MakeNode("TabTransform", area);
  // Walks a copy of the child list, because DestroyNow changes the real one during the loop.
  for (Node* old : std::vector(home->Children())) DestroyNow(old);

  const auto add = [&](const Node& look, const char* name, int index) -> Node* {
    const int grade = configs[index]->grade;
    Node& sign = Copy(look, home);
    sign.SetName(fmt::format("{}{}", name, grade));
    // For index 3 the shift is 0.025 sideways, 0.375 up and 0.03 back; even indexes get no
    // sideways shift.
    sign.SetPosition(sign.Position() + Vec3{index % 2 ? 0.025f : 0, 0.125f * index, 0.01f * index});
    const auto* row = EquipmentWorkshopBlo::GetEquipmentWorkshopById(grade);
    const auto material = row ? LoadedMaterial(row->gradeTextureName) : nullptr;
    Node* label = sign.Find("tabName");
    if (auto* renderer = label ? label->Get<Renderer>() : nullptr; renderer && material)
      renderer->SetSharedMaterial(material);
    if (auto* text = sign.GetBelow<Text>(true)) text->SetText(T("EquipLuckDrawGrade", grade));
    return &sign;
  };
  for (int i = 0; i < std::ssize(configs); ++i) {
    const TabTrans tab{add(*chosen, "On", i), add(*plain, "Off", i)};
    // Only the off sign gets a collider and a grade here, so a tap can pick a grade that is not
    // chosen yet.
    tab.off->Add<BoxCollider>().SetSize({0.62f, 0.12f, 0.1f});
    tab.off->Add<EquipSceneTab>().SetSceneTab(configs[i]->grade);
    tabs.insert_or_assign(configs[i]->grade, tab);
  }
}

// Shows the on sign of the chosen grade and the off signs of all others. A grade without a sign
// turns every sign off, but is still kept for the first dressing of the sacks.
void MotionSystem::SelectModelTab(int tabLevel) {
  choseLevel = tabLevel;
  for (const auto& [grade, tab] : tabs) {
    tab.on->SetActive(grade == tabLevel);
    tab.off->SetActive(grade != tabLevel);
  }
}

Node* MotionSystem::PartOfModel(std::string_view name) const {
  const Node* model = uiModelKit->GetModel();
  return model ? model->FindDeep(name) : nullptr;
}

std::vector<Renderer*> MotionSystem::Renderers() const {
  std::vector<Renderer*> found;
  for (const auto& part : parts) {
    const Node* node = PartOfModel(part.first);
    auto* renderer = node ? node->Get<Renderer>() : nullptr;
    // One missing part empties the whole result, so callers can rely on index i matching parts[i].
    if (!renderer) return {};
    found.push_back(renderer);
  }
  return found;
}

// A grade without a table row gets the default materials named here.
bool MotionSystem::ChangeBagTexture(int grade) {
  const auto renderers = Renderers();
  const auto* row = EquipmentWorkshopBlo::GetEquipmentWorkshopById(grade);
  const std::shared_ptr<Material> materials[] = {
      LoadedMaterial(row ? row->smallBagMaterial : "Materials/zbgf_daizi_03"),
      LoadedMaterial(row ? row->bigBagMaterial : "Materials/zbgf_daizi_01"),
      LoadedMaterial(row ? row->bagSignMaterial : "Materials/zbgf_paiizi_501")};
  // Checks everything before the first change, so the sacks are never left half dressed and a
  // failed call can be repeated.
  if (renderers.empty() || !std::ranges::all_of(materials, [](const auto& material) { return !!material; }))
    return false;
  for (size_t i = 0; i < renderers.size(); ++i)
    renderers[i]->SetSharedMaterial(materials[std::to_underlying(parts[i].second)]);
  return true;
}

bool MotionSystem::ChangeBoardVisible(bool isShow, int times) {
  Node *small = SmallBoard(), *big = BigBoard();
  if (!small || !big) return false;
  // With isShow false, times 1 hides the small board and times 10 the big one; the other board is
  // shown. With isShow true both are shown.
  small->SetActive(isShow || times != 1);
  big->SetActive(isShow || times != 10);
  return true;
}

// Fades the eight parts. The shader is switched first, because the tween writes its value into a
// property of that shader.
void MotionSystem::TransparentValue(float from, float to, float duration, const Curve& curve) {
  for (auto* renderer : Renderers()) {
    if (const auto material = renderer->Material())
      material->SetShader(ShaderLoadHelper::FindOrBuiltIn("halvoran/QM_ToonNormalTransparent_SideLight"));
  }
  // The tween and its callback are made once and reused; adding the callback on each call would
  // run it several times per step.
  if (!tweenValue) {
    tweenValue = node.Add<UGUITweenValue>();
    tweenValue->ignoreTimeScale = false;
    tweenValue->onUpdate.Add([this](UGUITweenValue&, float value) {
      static const PropertyId transparentValue = "_TransparentValue";
      // Looks the renderers up at each step, since the model may have been replaced or removed
      // while the tween runs.
      for (auto* renderer : Renderers()) {
        if (const auto material = renderer->Material()) material->SetNumber(transparentValue, value);
        // At exactly 0 the renderers are switched off, and any other value switches them on again,
        // so a fade from 0 to 1 brings the parts back.
        renderer->SetEnabled(value != 0);
      }
    });
  }
  tweenValue->from = from;
  tweenValue->to = to;
  tweenValue->duration = duration;
  tweenValue->animationCurve = curve;
  tweenValue->ResetToBeginning();
  tweenValue->PlayForward();
}

void MotionSystem::OnFrame() {
  // A failed dressing leaves the flag up, so the next frame tries again. Success means that all
  // eight parts exist, which is why MarkSacks can dereference both sacks unchecked.
  if (!InitBagScript || !ChangeBagTexture(choseLevel)) return;
  InitBagScript = false;
  MarkSacks();
}

// The model comes from a pool, and may have been here before.
void MotionSystem::MarkSacks() {
  const auto mark = [](Node& sack, float radius, bool isBig, CommonEffectResId effect) {
    // A plain Add would put a second collider on a sack that still has one from an earlier visit.
    sack.GetOrAdd<SphereCollider>().SetRadius(radius);
    sack.GetOrAdd<EquipSceneSack>().SetSackSize(isBig);
    CommonEffectManager::Instance().PlayEffectImmediate(effect, &sack);
  };
  mark(*SmallSack(), 0.26f, false, CommonEffectResId::EquipLuck_Small_Twinkin);
  mark(*BigSack(), 0.23f, true, CommonEffectResId::EquipLuck_Big_Twinkin);
}
