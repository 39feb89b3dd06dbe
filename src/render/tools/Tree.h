#pragma once
#include "base/Log.h"

// A node of a binary tree.
template <class T>
struct _Node {
  T Data;
  std::unique_ptr<_Node> Left{}, Right{};

  std::string ToString() const { return fmt::format("{}", Data); }
};

// Writes the nodes of a tree to the log, a line each.
template <class T>
class _Tree {
 public:
  explicit _Tree(std::unique_ptr<_Node<T>> head) : head(std::move(head)) {}
  const _Node<T>* Head() const { return head.get(); }

  void PreOrder() const { PreOrder(Head()); }
  void MidOrder() const { MidOrder(Head()); }
  void AfterOrder() const { AfterOrder(Head()); }
  static void PreOrder(const _Node<T>* node) { Write(node, Turn::First); }
  static void MidOrder(const _Node<T>* node) { Write(node, Turn::Between); }
  static void AfterOrder(const _Node<T>* node) { Write(node, Turn::Last); }

 private:
  enum class Turn { First, Between, Last };  // of a node, beside its two children

  static void Write(const _Node<T>* node, Turn turn) {
    if (!node) return;
    if (turn == Turn::First) Log::Info("{}", node->ToString());
    Write(node->Left.get(), turn);
    if (turn == Turn::Between) Log::Info("{}", node->ToString());
    Write(node->Right.get(), turn);
    if (turn == Turn::Last) Log::Info("{}", node->ToString());
  }

  std::unique_ptr<_Node<T>> head;
};
