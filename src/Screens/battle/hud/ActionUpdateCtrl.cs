using Game.Battle;

namespace Screens.Battle;

/// <summary>Runs steps one after the other, by the battle's own time.</summary>
public sealed class ActionUpdateCtrl : ActionBasic;
