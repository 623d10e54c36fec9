#pragma once

class QQmlApplicationEngine;

/// Opens the game's window. The engine has no root object afterwards when that failed; its warnings say why.
void ShowWindow(QQmlApplicationEngine& engine);
