using Game.Save;

namespace Game.Ui;

// Windows that wait for the game server: what it answers is written into their records, or runs their callbacks.

/// <summary>The gem window of an item.</summary>
public sealed class GemUIModuleProxy(GemUIModuleProxy.Transfer? data) : WindowProxy<GemUIModuleProxy, GemUIModuleProxy.Transfer>(data)
{
    public enum OpenType
    {
        eNormal = 0,
        eCompose = 1,
    }

    public sealed class Transfer
    {
        /// <summary>The item, and which of its sockets.</summary>
        public LocalSave.EquipOne? one;
        public int SoltIdx;
        public OpenType type;
        /// <summary>Called with the socket into which a gem went, or -1 when one came out.</summary>
        public Action<int>? Callback;
        /// <summary>Runs when gems were made into a better one.</summary>
        public Action? Comback;
        public Action? onCloseback;
    }
}

/// <summary>A list of skills to learn one from, after a wish was granted.</summary>
public sealed class GodWishLearnSkillProxy(GodWishLearnSkillProxy.Transfer? data)
    : WindowProxy<GodWishLearnSkillProxy, GodWishLearnSkillProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        /// <summary>Runs when the list closes.</summary>
        public Action? Callback;
        /// <summary>Runs when the wish is paid.</summary>
        public Action? OnClickCall;
        /// <summary>What the god is to teach; the second one comes with some.</summary>
        public (int Skill, int Other) Skills;
    }
}
