using Game.Save;

namespace Game.Battle;

/// <summary>The place where the record of a run keeps something for one skill.</summary>
public delegate ref T KeptInRun<T>(LocalSave.BattleInBase run);
