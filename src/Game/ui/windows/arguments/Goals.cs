namespace Game.Ui;

// The arguments of windows with several pages: the page that opens, and what the player has come for.

/// <summary>The page that a window opens with, when the player comes from a task.</summary>
public sealed class QuestGotoProxy(QuestGotoProxy.Transfer? data) : WindowProxy<QuestGotoProxy, QuestGotoProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int ChildIndex;
        /// <summary>The soul that is selected on the page of pets' souls; -1 for none.</summary>
        public int NewHunJiID = -1;
        /// <summary>The card that the stall shows in detail; -1 for none.</summary>
        public int Card = -1;
    }
}

/// <summary>A building of the tribe, and the page that its window opens with.</summary>
public sealed class TribeWindowProxy(TribeWindowProxy.Transfer? data) : WindowProxy<TribeWindowProxy, TribeWindowProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int mBuildType, mTabIndex;
        /// <summary>Called when the window closes.</summary>
        public Action? callback;
    }
}

/// <summary>A chest whose content the player chooses.</summary>
public sealed class RewardSelectProxy(RewardSelectProxy.Transfer? data) : WindowProxy<RewardSelectProxy, RewardSelectProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int EquipID;
        /// <summary>The chest that is used up; -1 when the player only looks at its content.</summary>
        public long ItemGUID;
    }
}

/// <summary>The gods whose skills the player can also choose in a season.</summary>
public sealed class SaiJiExtraSkillProxy(SaiJiExtraSkillProxy.Transfer? data)
    : WindowProxy<SaiJiExtraSkillProxy, SaiJiExtraSkillProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public List<int> SkillGodTypeList = [];
        /// <summary>Called when the window closes.</summary>
        public Action? Callback;
    }
}
