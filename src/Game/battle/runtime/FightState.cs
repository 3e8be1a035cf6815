namespace Game.Battle;

/// <summary>
/// What <see cref="GameLogic"/> holds for one battle. Each battle makes a new object, so no field has to be set back.
/// </summary>
public sealed class FightState
{
    /// <summary>Whether nothing hurts the hero.</summary>
    public bool PausedDmg;

    /// <summary>Whether the enemies' bullets are being cleaned up. Until that is done, no new ones are handed out.</summary>
    public bool IsBulletRecycle;

    /// <summary>What the two monsters of fire and ice share to use a skill together; the skill's number is -1 for none.</summary>
    public float IceFitSkillTime, FireFitSkillTime;
    public int IceFirFitSkillID = -1, CanUseFireFitSkill;

    /// <summary>How many marks of the ink dragon there are on all fighters together.</summary>
    public int AzureDragonMarkCount;
}
