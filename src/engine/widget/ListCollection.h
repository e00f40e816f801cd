#pragma once
#include "base/Convert.h"
#include "display/Node.h"

// Items may be on display themselves.
template <class T>
struct Convert<Ref<T>, std::enable_if_t<std::is_base_of_v<Node, T>>> {
  static Value toValue(const Ref<T>& member) { return Value::handle(member); }
  static bool fromValue(const Value& value, Ref<T>& member) {
    member = value.object<T>();
    return member || value.isNull();
  }
};

// What a list shows: somebody's sequence, not a copy, so that an item removed here is gone there too. Whoever changes
// the sequence itself calls `updateAllItem` afterwards.
//
//   auto items = collect(proxy.mails);    Ref<std::vector<Ref<MailVO>>>, or a vector that it then keeps
class ListCollection {
 public:
  virtual ~ListCollection() = default;
  virtual int length() const = 0;
  virtual Value getItemAt(int index) const = 0;  // null when there is none

  void addItem(const Value& item) { addItemAt(item, length()); }
  void addItemAt(const Value& item, int index);
  void setItemAt(const Value& item, int index);
  void removeItemAt(int index);
  void updateItemAt(int index);  // that row shows its item again
  void updateAllItem();
  int getItemIndex(const Value& item) const;  // −1 when it is not there

  enum class Change { added, removed, updated, all };
  void onChange(Scope& scope, std::function<void(Change, int index)> call);

 protected:
  virtual void insert(int index, const Value& item) = 0;
  virtual void replace(int index, const Value& item) = 0;
  virtual void erase(int index) = 0;

 private:
  void tell(Change change, int index);
  std::vector<Callback<Change, int>> listeners_;
};

template <class T>
class ListCollectionOf : public ListCollection {
 public:
  explicit ListCollectionOf(Ref<std::vector<T>> items) : items_(std::move(items)) {}
  int length() const override { return static_cast<int>(items_->size()); }
  Value getItemAt(int index) const override {
    return index >= 0 && index < length() ? Convert<T>::toValue((*items_)[index]) : Value();
  }

 protected:
  void insert(int index, const Value& item) override { items_->insert(items_->begin() + index, read(item)); }
  void replace(int index, const Value& item) override { (*items_)[index] = read(item); }
  void erase(int index) override { items_->erase(items_->begin() + index); }

 private:
  static T read(const Value& item) {
    T read{};
    if (!Convert<T>::fromValue(item, read)) throw std::invalid_argument("an item of another kind: " + item.kind());
    return read;
  }
  Ref<std::vector<T>> items_;
};

// A null sequence is an empty one.
template <class T>
Ref<ListCollection> collect(Ref<std::vector<T>> items) {
  return make<ListCollectionOf<T>>(items ? std::move(items) : make<std::vector<T>>());
}
template <class T>
Ref<ListCollection> collect(std::vector<T> items) {
  return collect(make<std::vector<T>>(std::move(items)));
}
