using Game.Save;

namespace Game.Battle;

/// <summary>The field in the record of a run in which a skill keeps something.</summary>
public delegate ref T KeptInRun<T>(LocalSave.BattleInBase run);
