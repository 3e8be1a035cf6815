using Game.Core;

namespace Game.Battle;

/// <summary>What <see cref="GameLogic"/> holds for the whole game.</summary>
public sealed class BattleState
{
    public int bPause { get; set; }

    public int bPauseDmg { get; set; }

    public bool mInGame { get; set; }

    public XRandom nRandom { get; } = new();
}
