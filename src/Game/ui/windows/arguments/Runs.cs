namespace Game.Ui;

// The arguments of windows that open during a run, before it or after it.

/// <summary>The arguments of the window in which the hero chooses a skill.</summary>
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

/// <summary>The two lists of loot of a chest in a room, as the table of events writes them.</summary>
public sealed class EventChest1Proxy(string[]? data) : WindowProxy<EventChest1Proxy, string[]>(data);

/// <summary>The arguments of the window that says what a season's fight is about, or how it has ended.</summary>
public sealed class SeasonModelProxy(SeasonModelProxy.Transfer? data) : WindowProxy<SeasonModelProxy, SeasonModelProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        /// <summary>Whether something begins, and, if it has ended, whether the hero has won.</summary>
        public bool bStart, bSuccess;
        /// <summary>
        /// What the sign is about: 0 a race, 1 the defence of a tower, 2 the rival's farewell, 3 a taunt, 4 a phase of the immortal's game,
        /// 5 a shadow chest.
        /// </summary>
        public int showType;
    }
}

/// <summary>The week and the stage of a season, whose loot or whose gods' skills are shown.</summary>
public sealed class OpenGodSkillProxy(OpenGodSkillProxy.Transfer? data) : WindowProxy<OpenGodSkillProxy, OpenGodSkillProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int ShowType, WeekID, StageID;
        public bool bIsWisdomBook;
    }
}

/// <summary>A text that the chief of the tribe says in the tutorial.</summary>
public sealed class GuideChatProxy(GuideChatProxy.Transfer? data) : WindowProxy<GuideChatProxy, GuideChatProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int tips_index;
        public bool show_click;
        /// <summary>Seconds after which the window closes by itself.</summary>
        public float delay_time;
    }
}
