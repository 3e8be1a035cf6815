using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.Save;

namespace TableTool;

/// <summary>
/// What rules in the tables ask about the player. These are the answers for a new player; the player's real state sets another
/// view in <see cref="LocalModelManager.Player"/>.
/// </summary>
public class PlayerView
{
    public virtual int Level => 1;

    /// <summary>Experience within the level.</summary>
    [ForScripts]
    public virtual long Exp => 0;

    /// <summary>The mode that was chosen last, a number of <see cref="STATION_TYPE"/>.</summary>
    public virtual int HeroMode => 0;

    /// <summary>The chapter that the player is at.</summary>
    [ForScripts]
    public virtual int Stage => 1;

    /// <summary>The weeks and chapters that the player has reached; null before the login.</summary>
    public virtual DPlayerGameRunData? RunData => null;

    /// <summary>The battle that goes on, or could be taken up again; null when there is none.</summary>
    public virtual LocalSave.BattleInBase? Run => null;

    /// <summary>The chapter that was drawn for the secret realm.</summary>
    public virtual int GodsPunishStage { get; set; }

    /// <summary>The player's number on the server; 0 before the login.</summary>
    [ForScripts]
    public virtual ulong ServerUserID => 0;

    /// <summary>The kind of weapon that is worn.</summary>
    public virtual int WeaponType => 0;

    public virtual int GetEquipSlotLevel(int slot) => 0;

    /// <summary>By how much talents raise the equipment at a place; 0.2 is a fifth.</summary>
    public virtual float GetEquipUpPercent(int position) => 0;

    /// <summary>The level of a building of the tribe; 0 when it is not built.</summary>
    public virtual int GetBuildLevel(int type) => 0;

    /// <summary>Whether a building has its first level. The secret cave never counts.</summary>
    public bool GetBuildIsOpen(int type) => type != Building.SecretCave && GetBuildLevel(type) > 0;

    public virtual bool IsCarnivalOpen([IdOf("EventCalendar")] int id) => false;
}
