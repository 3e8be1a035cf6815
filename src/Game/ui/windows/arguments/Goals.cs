namespace Game.Ui;

// Where a window that has several pages begins, and what it is chosen for.

/// <summary>A task that leads into a window names its page.</summary>
public sealed class QuestGotoProxy(QuestGotoProxy.Transfer? data) : WindowProxy<QuestGotoProxy, QuestGotoProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int ChildIndex;
        /// <summary>A soul to open on the page of pets' souls; -1 for none.</summary>
        public int NewHunJiID = -1;
    }
}

/// <summary>A building of the tribe, and the page of it that opens.</summary>
public sealed class TribeWindowProxy(TribeWindowProxy.Transfer? data) : WindowProxy<TribeWindowProxy, TribeWindowProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int mBuildType, mTabIndex;
        /// <summary>Runs when the window closes.</summary>
        public Action? callback;
    }
}

/// <summary>A chest whose content the player chooses.</summary>
public sealed class RewardSelectProxy(RewardSelectProxy.Transfer? data) : WindowProxy<RewardSelectProxy, RewardSelectProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int EquipID;
        /// <summary>The chest that is used up; -1 for a look at what is in it.</summary>
        public long ItemGUID;
    }
}

/// <summary>The gods whose skills a season adds to the choice.</summary>
public sealed class SaiJiExtraSkillProxy(SaiJiExtraSkillProxy.Transfer? data)
    : WindowProxy<SaiJiExtraSkillProxy, SaiJiExtraSkillProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public List<int> SkillGodTypeList = [];
        /// <summary>Runs when the window closes.</summary>
        public Action? Callback;
    }
}
