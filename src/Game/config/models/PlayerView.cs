using ClientLogic.Data;

namespace TableTool;

/// <summary>
/// What rules in the tables ask about the player. These are the answers for a newcomer; whoever holds the player's state puts
/// a better informed view into <see cref="LocalModelManager.Player"/>.
/// </summary>
public class PlayerView
{
    // LATER: the view of the local save

    public virtual int Level => 1;

    /// <summary>Experience within the level.</summary>
    public virtual long Exp => 0;

    /// <summary>
    /// The mode that was chosen last: 0 chapters, 1 hero, 2 secret realm, 3 endless,
    /// 4 and 5 season, 6 immortal, 7 training, 8 and 9 defence of the tribe.
    /// </summary>
    public virtual int HeroMode => 0;

    /// <summary>The chapter that the player is at.</summary>
    public virtual int Stage => 1;

    /// <summary>The weeks and chapters that the player has reached; null before the login.</summary>
    public virtual DPlayerGameRunData? RunData => null;

    /// <summary>The battle that goes on, or could be taken up again; null when there is none.</summary>
    public virtual RunRecord? Run => null;

    /// <summary>The chapter that the secret realm has drawn.</summary>
    public virtual int GodsPunishStage { get; set; }

    /// <summary>The player's number on the server; 0 before the login.</summary>
    public virtual ulong ServerUserID => 0;

    public virtual int GetEquipSlotLevel(int slot) => 0;

    /// <summary>The kind of weapon that is worn.</summary>
    public virtual int WeaponType => 0;

    /// <summary>By how much talents raise the equipment at a place; 0.2 is a fifth.</summary>
    public virtual float GetEquipUpPercent(int position) => 0;

    /// <summary>The level of a building of the tribe; 0 when it is not built.</summary>
    public virtual int GetBuildLevel(int type) => 0;

    /// <summary>Buildings count from their first level on; those of type 11 never do.</summary>
    public bool GetBuildIsOpen(int type) => type != 11 && GetBuildLevel(type) > 0;

    public virtual bool IsCarnivalOpen(int id) => false;
}

/// <summary>What is kept of a battle, so that it can be taken up again with the same rooms.</summary>
public class RunRecord
{
    /// <summary>Rows of the room table that were used, so that rooms do not repeat.</summary>
    public List<int> mapUsedList = [];

    /// <summary>The row that each room got, by stage and room: "1_5".</summary>
    public Dictionary<string, int> mEnterSceneIds = [];

    /// <summary>The room behind each door so far, and which of its children it became.</summary>
    public List<int> m_RoomConfigList = [], m_RoomChildList = [];

    /// <summary>The gods that the hero follows.</summary>
    public List<int> SkillGodList = [];

    public int mGodWishChildID;

    /// <summary>What was bought at the spring.</summary>
    public List<int> mLearnSpringList = [];

    /// <summary>-1: not yet decided for this room, 1: there is one, 0: there is none, or it was used.</summary>
    public int mWizardRoomID = -1, mSpringRoomID = -1;
}
