namespace Game.Battle;

/// <summary>
/// What <see cref="GameLogic"/> holds for one battle. The next one begins with a new one, so no field has to be set back.
/// </summary>
public sealed class FightState
{
    /// <summary>Whether nothing hurts the hero.</summary>
    public bool PausedDmg;

    /// <summary>Set while the enemies' bullets are cleaned up: none is handed out.</summary>
    public bool IsBulletRecycle;

    /// <summary>How two monsters of fire and ice agree on a skill that they use together; -1 for none.</summary>
    public float IceFitSkillTime, FireFitSkillTime;
    public int IceFirFitSkillID = -1, CanUseFireFitSkill;

    public int AzureDragonMarkCount;
}
