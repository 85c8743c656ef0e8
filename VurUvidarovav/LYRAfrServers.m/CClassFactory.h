#pragma once

class LYRInteractiveApplication;

// Offers our documents to programs that embed them. No other program can take part, so nothing is offered.
struct CClassFactory {
  static void DeclareAllTheOLEClassFactories(LYRInteractiveApplication*) {}
  static void RevokeAllTheOLEClassFactories() {}
};
