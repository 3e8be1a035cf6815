namespace Game.Ui;

// Windows over a run, before it and after it.

/// <summary>A skill to choose.</summary>
public sealed class ChooseSkillProxy(ChooseSkillProxy.Transfer? data) : WindowProxy<ChooseSkillProxy, ChooseSkillProxy.Transfer>(data)
{
    public enum ChooseSkillType
    {
        eLevel = 0,
        eFirst = 1,
    }

    public sealed class Transfer
    {
        public ChooseSkillType type;
    }
}

/// <summary>The two lists of loot of a chest in a room, as they stand in the table of events.</summary>
public sealed class EventChest1Proxy(string[]? data) : WindowProxy<EventChest1Proxy, string[]>(data);

/// <summary>What a season's fight is about, or how it ended.</summary>
public sealed class SeasonModelProxy(SeasonModelProxy.Transfer? data) : WindowProxy<SeasonModelProxy, SeasonModelProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public bool bStart, bSuccess;
        /// <summary>0 shows the sign of the mode, 1 that of the title, 4 the stage and what it adds.</summary>
        public int showType;
    }
}

/// <summary>The gods' skills, or the loot, of a week and its stage.</summary>
public sealed class OpenGodSkillProxy(OpenGodSkillProxy.Transfer? data) : WindowProxy<OpenGodSkillProxy, OpenGodSkillProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int ShowType, WeekID, StageID;
        public bool bIsWisdomBook;
    }
}

/// <summary>Somebody speaks in the tutorial.</summary>
public sealed class GuideChatProxy(GuideChatProxy.Transfer? data) : WindowProxy<GuideChatProxy, GuideChatProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int tips_index;
        public bool show_click;
        /// <summary>Seconds after which it closes by itself.</summary>
        public float delay_time;
    }
}
