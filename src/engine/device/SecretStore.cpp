/*
 * Keeps named secrets in one file encrypted with libsodium, and the key in a second file beside
 * it. Nothing is held between calls: get() decrypts the whole map, and set() and erase() change it
 * and then encrypt and write all of it again.
 */
#include "device/SecretStore.h"

#include <sodium.h>

#include "base/FormatError.h"
#include "codec/Json.h"
#include "device/storeFile.h"

namespace {
std::string pathOf(const char* name) { return folders().storage + "/" + name; }

Bytes key() {
  std::string path = pathOf("secrets.key");
  // Must come before the other libsodium calls. A repeated call returns 1, so only a negative
  // result is a failure.
  if (sodium_init() < 0) throw std::runtime_error("no encryption");
  // A key file of another size is replaced by a new key, which can't open an earlier box.
  if (auto key = readIfAny(path); key && key->size() == crypto_secretbox_KEYBYTES) return *key;
  Bytes key(crypto_secretbox_KEYBYTES);
  crypto_secretbox_keygen(key.data());
  files::writePrivate(path, key);
  return key;
}
}  // namespace

// The file: a nonce, then the encrypted and authenticated names and secrets.
Ref<Map> SecretStore::load() {
  auto box = readIfAny(pathOf("secrets.box"));
  if (!box) return make<Map>();
  constexpr size_t head = crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES;
  // With a nonce of 24 bytes and a tag of 16, a file of 100 bytes holds 60 bytes of text.
  std::string text(box->size() < head ? 0 : box->size() - head, '\0');
  try {
    // The size is tested first, since the subtraction below would wrap around for a file shorter
    // than a nonce.
    if (box->size() < head ||
        crypto_secretbox_open_easy(reinterpret_cast<uint8_t*>(text.data()), box->data() + crypto_secretbox_NONCEBYTES,
                                   box->size() - crypto_secretbox_NONCEBYTES, box->data(), key().data()) != 0)
      throw FormatError("not authentic");
    Value stored = json::parse(text);
    if (auto map = stored.get<Ref<Map>>()) return *map;
  } catch (const FormatError&) {
    reportProblem("the stored secrets are damaged and count as none");
  }
  return make<Map>();
}

void SecretStore::save(const Ref<Map>& secrets) {
  std::string text = json::write(Value(secrets));
  Bytes box(crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES + text.size());
  Bytes secret = key();
  // Each save needs a fresh nonce: two texts under the same key and nonce would give away how they
  // differ.
  randombytes_buf(box.data(), crypto_secretbox_NONCEBYTES);
  crypto_secretbox_easy(box.data() + crypto_secretbox_NONCEBYTES, reinterpret_cast<const uint8_t*>(text.data()),
                        text.size(), box.data(), secret.data());
  files::writePrivate(pathOf("secrets.box"), box);
}

std::string SecretStore::get(std::string_view name) const {
  std::string secret;
  carefully("secrets", [&] { secret = Value(load())[name].toText(); });
  return secret;
}

void SecretStore::set(std::string_view name, const std::string& secret) {
  carefully("secrets", [&] {
    auto secrets = load();
    (*secrets)[name] = secret;
    save(secrets);
  });
}

void SecretStore::erase(std::string_view name) {
  carefully("secrets", [&] {
    auto secrets = load();
    if (secrets->erase(name)) save(secrets);
  });
}
