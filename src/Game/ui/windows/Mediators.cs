using Game.App;

namespace Game.Ui;

// A window without rules of its own is one line here: its view, the view's folder, and what it listens to.

public sealed class BattleLoadMediator() : MediatorBase("BattleLoadUIPanel", "", NotifyConst.BATTLE_ON_MAPLOADED);
