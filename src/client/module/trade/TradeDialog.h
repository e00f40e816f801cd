#pragma once
#include "components/Components.h"
#include "module/trade/TradeMediator.h"

// A dialog over the market, which waits behind it. A closed one keeps what was entered.
class TradeDialog : public Container {
 public:
  void open();
  void close();
  std::function<void()> onClose;  // by the user

 protected:
  TradeDialog(TradeMediator& mediator, const std::string& sprite);
  virtual void onOk() = 0;
  void write(const char* field, const std::string& text) { ui->child<TextField>(field)->text = text; }

  // What is typed into a price is a whole number once the field has been left.
  Ref<TextInput> priceInput(const char* field);
  static int price(const TextInput& input);

  TradeMediator& trade;
  const Ref<Node> mask;
  const Ref<Container> ui;
};
