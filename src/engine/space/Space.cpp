/*
 * After each physics step, finds the pairs of colliders that touch and tells both sides whether
 * the meeting ended, began or went on. Each collider holds a place, one index into both entries
 * and boxes, and the tree searches the boxes by that index. Moves and new shapes only mark what is
 * out of date; Update brings the tree up to date and must run before a search.
 */
#include "engine/space/Space.h"

#include "base/The.h"
#include "engine/nodes/Engine.h"
#include "engine/nodes/Tell.h"

Space::Space() {
  TheEngine().afterPhysicsStep.Add([] { The<Space>().Step(); });
}

void Space::Add(Collider& collider) {
  // A new place makes both arrays longer, so the tree must be built anew; a reused place leaves
  // their length as it was.
  if (free.empty()) {
    free.push_back(static_cast<int>(entries.size()));
    entries.emplace_back();
    boxes.emplace_back();
    rebuild = true;
  }
  collider.place = free.back();
  free.pop_back();
  entries[collider.place].collider = &collider;
  boxes[collider.place] = {};
  collider.node.moves = &moved;
  bodiesKnown = false;
  Changed(collider);
}

void Space::Remove(Collider& collider) {
  if (collider.place < 0) return;
  entries[collider.place] = {};
  free.push_back(std::exchange(collider.place, -1));
  const auto others = collider.node.GetAll<Collider>();
  // The place is already -1 here, so the collider does not count itself: the node stops reporting
  // moves once no collider on it holds a place.
  if (std::ranges::none_of(others, [](Collider* other) { return other->place >= 0; })) collider.node.moves = nullptr;
  // Meetings of a removed collider go without an OnTriggerLeave, since the next step no longer
  // finds them in the list.
  std::erase_if(meetings, [&](const Meeting& m) { return m.a == &collider || m.b == &collider; });
}

void Space::Changed(Collider& collider) {
  Entry& entry = entries[collider.place];
  entry.shape = collider.Shape();
  // Some room around it lets it move for a while before the tree must follow.
  const Box bounds = entry.shape.Bounds();
  Box& box = boxes[collider.place];
  if (box.With(bounds) == box) return;
  // Bounds from 0 to 4 give a box from -1 to 5, so a shift of up to 1 either way needs no refit.
  box = {bounds.min - bounds.Size() / 4, bounds.max + bounds.Size() / 4};
  refit = true;
}

void Space::Update() {
  for (const auto& node : std::exchange(moved, {})) {
    if (!node) continue;
    for (Component* component : node->Components()) {
      auto* collider = dynamic_cast<Collider*>(component);
      if (collider && collider->place >= 0) Changed(*collider);
    }
  }
  // A build takes in all boxes, so it also settles a pending refit.
  if (std::exchange(rebuild, false)) {
    tree.Build(boxes);
  } else if (refit) {
    tree.Refit(boxes);
  }
  refit = false;
}

void Space::FindBodies() {
  if (std::exchange(bodiesKnown, true)) return;
  for (Entry& entry : entries) {
    if (!entry.collider) continue;
    entry.body = entry.collider->node.GetAbove<Body>();
    if (entry.body && !entry.body->IsActive()) entry.body = nullptr;
  }
}

// Leave, then enter, then stay, for all.
void Space::Step() {
  Update();
  FindBodies();
  std::vector<Meeting> now, left, entered, stayed;
  for (size_t i = 0; i < entries.size(); ++i) {
    if (entries[i].body) MeetNear(static_cast<int>(i), now);
  }
  // The set operations need both lists in the same order. With 1-2 and 1-3 before and 1-3 and 2-4
  // now, 1-2 has left, 2-4 has entered and 1-3 has stayed.
  std::ranges::sort(now);
  std::ranges::set_difference(meetings, now, std::back_inserter(left));
  std::ranges::set_difference(now, meetings, std::back_inserter(entered));
  std::ranges::set_intersection(now, meetings, std::back_inserter(stayed));
  // Stored before the calls, so that a collider removed by one of them is erased from the new
  // list.
  meetings = std::move(now);
  TellBoth(left, Call::OnTriggerLeave, &Component::OnTriggerLeave);
  TellBoth(entered, Call::OnTriggerEnter, &Component::OnTriggerEnter);
  TellBoth(stayed, Call::OnTriggerStay, &Component::OnTriggerStay);
}

void Space::MeetNear(int place, std::vector<Meeting>& all) const {
  const Entry& mover = entries[place];
  tree.Near(boxes[place], [&](int at) {
    const Entry& other = entries[at];
    // Two colliders with bodies find each other from both places, so only the search from the
    // lower place counts: 3 keeps 5, and 5 skips 3. One without a body does not search and is kept
    // at any place.
    if (!other.collider || other.body == mover.body || (other.body && at < place)) return;
    if (!other.collider->Trigger() && !(other.body && mover.collider->Trigger())) return;
    if (!Touch(mover.shape, other.shape)) return;
    const bool inOrder = mover.collider->Serial() < other.collider->Serial();
    all.push_back({*(inOrder ? mover : other).collider, *(inOrder ? other : mover).collider});
  });
}

// A call may switch colliders off: they get no further ones.
void Space::TellBoth(const std::vector<Meeting>& all, Call call, void (Component::*operation)(Collider&)) {
  for (const Meeting& meeting : all) {
    for (const auto& [hearer, other] : {std::pair(meeting.a, meeting.b), std::pair(meeting.b, meeting.a)}) {
      if (!hearer || !other || !hearer->IsActive()) continue;
      Tell(Hearers(hearer->node, call), [&](Component& component) {
        if (other && other->IsActive()) (component.*operation)(*other);
      });
    }
  }
}
