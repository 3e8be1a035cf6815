namespace Game.Ui;

// What the events of a battle's rooms and their windows tell each other.

/// <summary>What follows when the window of a room's event closes; null when nothing waits for it any more.</summary>
public sealed class TryCreateEventsProxy(TryCreateEventsProxy.Transfer? data)
    : WindowProxy<TryCreateEventsProxy, TryCreateEventsProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? Callback;
        public Action<bool>? EventGodWishBack;
    }
}

/// <summary>What follows when an offer behind a video was taken or left.</summary>
public sealed class TryCreateVideoProxy(TryCreateVideoProxy.Transfer? data)
    : WindowProxy<TryCreateVideoProxy, TryCreateVideoProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? Callback;
    }
}

/// <summary>What follows when the hero has given a skill away.</summary>
public sealed class RemoveSkillProxy(RemoveSkillProxy.Transfer? data) : WindowProxy<RemoveSkillProxy, RemoveSkillProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? Closeback;
    }
}

/// <summary>Something in a room that sleeps until the doors open. It registers with the number of its room behind its name.</summary>
public class SleeperTransfer
{
    public Action? Openback;
}

public sealed class EventsCollectionProxy(EventsCollectionProxy.Transfer? data)
    : WindowProxy<EventsCollectionProxy, EventsCollectionProxy.Transfer>(data)
{
    public sealed class Transfer : SleeperTransfer;
}

public sealed class EventsWizardProxy(EventsWizardProxy.Transfer? data) : WindowProxy<EventsWizardProxy, EventsWizardProxy.Transfer>(data)
{
    public sealed class Transfer : SleeperTransfer;
}

/// <summary>The spring of the gods, or the statue of the wonderful fight.</summary>
public sealed class EventSpringProxy(EventSpringProxy.Transfer? data) : WindowProxy<EventSpringProxy, EventSpringProxy.Transfer>(data)
{
    public sealed class Transfer : SleeperTransfer;
}

public sealed class EventsTreasureProxy(EventsTreasureProxy.Transfer? data)
    : WindowProxy<EventsTreasureProxy, EventsTreasureProxy.Transfer>(data)
{
    public sealed class Transfer : SleeperTransfer;
}

/// <summary>How the defence of a tower or a season's task ended.</summary>
public sealed class ResultProxy(ResultProxy.Transfer? data) : WindowProxy<ResultProxy, ResultProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public bool bSuccess, bSeason;
        /// <summary>A text id; empty for none.</summary>
        public string mDes = "";
    }
}

/// <summary>The giver of talents goes only when the player has taken leave of him.</summary>
public sealed class BabyTalentModuleProxy(BabyTalentModuleProxy.Transfer? data)
    : WindowProxy<BabyTalentModuleProxy, BabyTalentModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public bool IsLeave;
        public Action? closecallback;
    }
}
