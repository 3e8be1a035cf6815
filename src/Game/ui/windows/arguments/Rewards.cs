using Game.Save;

namespace Game.Ui;

// The arguments of windows that wait for the server. Its answer is written into these records, or calls their callbacks.

/// <summary>The arguments of the window for the gems of an item.</summary>
public sealed class GemUIModuleProxy(GemUIModuleProxy.Transfer? data) : WindowProxy<GemUIModuleProxy, GemUIModuleProxy.Transfer>(data)
{
    public enum OpenType
    {
        eNormal = 0,
        eCompose = 1,
    }

    public sealed class Transfer
    {
        /// <summary>The item. Its socket is <see cref="SoltIdx"/>.</summary>
        public LocalSave.EquipOne? one;
        public int SoltIdx;
        public OpenType type;
        /// <summary>Called with the socket that has got a gem, or with -1 when a gem was removed.</summary>
        public Action<int>? Callback;
        /// <summary>Called when gems were combined into a better one.</summary>
        public Action? Comback;
        public Action? onCloseback;
    }
}

/// <summary>The arguments of the list from which the hero learns a skill, after a god has granted his wish.</summary>
public sealed class GodWishLearnSkillProxy(GodWishLearnSkillProxy.Transfer? data)
    : WindowProxy<GodWishLearnSkillProxy, GodWishLearnSkillProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        /// <summary>Called when the list closes.</summary>
        public Action? Callback;
        /// <summary>Called when the player has paid for the wish.</summary>
        public Action? OnClickCall;
        /// <summary>The skill that the god teaches, and a second one that comes with some skills.</summary>
        public (int Skill, int Other) Skills;
    }
}
