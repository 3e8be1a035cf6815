namespace Game.Ui;

// The arguments of windows that belong to events in the rooms of a battle.

/// <summary>What is called when the window of a room's event closes.</summary>
public sealed class TryCreateEventsProxy(TryCreateEventsProxy.Transfer? data)
    : WindowProxy<TryCreateEventsProxy, TryCreateEventsProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? Callback;
        public Action<bool>? EventGodWishBack;
    }
}

/// <summary>What is called when the player has accepted or refused an offer for which he has to watch a video.</summary>
public sealed class TryCreateVideoProxy(TryCreateVideoProxy.Transfer? data)
    : WindowProxy<TryCreateVideoProxy, TryCreateVideoProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? Callback;
    }
}

/// <summary>What is called when the hero has given a skill away.</summary>
public sealed class RemoveSkillProxy(RemoveSkillProxy.Transfer? data) : WindowProxy<RemoveSkillProxy, RemoveSkillProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? Closeback;
    }
}

/// <summary>
/// An object in a room that sleeps until the doors open, and what is called then. It is registered under its name and the number of the
/// room.
/// </summary>
public class SleeperTransfer
{
    public Action? Openback;
}

/// <summary>The shy book of a season's islands.</summary>
public sealed class EventsCollectionProxy(EventsCollectionProxy.Transfer? data)
    : WindowProxy<EventsCollectionProxy, EventsCollectionProxy.Transfer>(data)
{
    public sealed class Transfer : SleeperTransfer;
}

/// <summary>The wizard who takes the hero to his room.</summary>
public sealed class EventsWizardProxy(EventsWizardProxy.Transfer? data) : WindowProxy<EventsWizardProxy, EventsWizardProxy.Transfer>(data)
{
    public sealed class Transfer : SleeperTransfer;
}

/// <summary>The spring of the gods, or the statue of the wonderful fight.</summary>
public sealed class EventSpringProxy(EventSpringProxy.Transfer? data) : WindowProxy<EventSpringProxy, EventSpringProxy.Transfer>(data)
{
    public sealed class Transfer : SleeperTransfer;
}

/// <summary>The keyhole that leads to the treasure room.</summary>
public sealed class EventsTreasureProxy(EventsTreasureProxy.Transfer? data)
    : WindowProxy<EventsTreasureProxy, EventsTreasureProxy.Transfer>(data)
{
    public sealed class Transfer : SleeperTransfer;
}

/// <summary>How the defence of a tower, or a task of a season, has ended.</summary>
public sealed class ResultProxy(ResultProxy.Transfer? data) : WindowProxy<ResultProxy, ResultProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public bool bSuccess, bSeason;
        /// <summary>The text id of the description; empty for none.</summary>
        public string mDes = "";
    }
}

/// <summary>The arguments of the window in which pets get talents. Their giver leaves only when the player has said goodbye.</summary>
public sealed class BabyTalentModuleProxy(BabyTalentModuleProxy.Transfer? data)
    : WindowProxy<BabyTalentModuleProxy, BabyTalentModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public bool IsLeave;
        public Action? closecallback;
    }
}
