/*
 * Keeps one process-wide list of factory tokens, which enter it when constructed and leave it when
 * destroyed, and looks them up by object name.
 */
#include "LYRFactory.h"

namespace {

LYRList<LYRFactoryToken*>& Tokens() {
  static auto* const tokens = new LYRList<LYRFactoryToken*>;  // outlives the tokens, which are statics of any library
  return *tokens;
}

}  // namespace

// The object must not be null. A failed query leaves `face` empty, and that is the answer.
LYRBaseUnknown_var LYRFactory::Face(const LYRBaseUnknown_var& object, const LYRUnicodeString& interfaceName) {
  LYRBaseUnknown_var face;
  object->QueryInterface(interfaceName.ConvertToChar(), face.Out());
  return face;
}

LYRFactoryToken::LYRFactoryToken(const char* factoryName, const char* objectName) : _factory(factoryName), _object(objectName) {
  Tokens().Append(this);
}
LYRFactoryToken::~LYRFactoryToken() { Tokens().RemoveValue(this); }

const char* LYRFactoryToken::GetFactory() const { return _factory.CastToCharPtr(); }

LYRList<LYRFactoryToken*> LYRFactoryToken::GetTokensFromObject(const char* objectName) {
  LYRList<LYRFactoryToken*> tokens;
  for (LYRFactoryToken* token : Tokens()) {
    if (token->_object == objectName) tokens.Append(token);
  }
  return tokens;
}

// Empties the list without destroying the tokens, which their libraries own.
void LYRFactoryToken::RemoveAll() { Tokens().RemoveAll(); }
