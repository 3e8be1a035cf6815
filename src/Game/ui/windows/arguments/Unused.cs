using Mvc.Patterns;

namespace Game.Ui;

// Arguments that only scripts use. The game itself neither sends nor reads them.

public sealed class BattleProxy() : Proxy(NAME)
{
    public const string NAME = nameof(BattleProxy);
}

public sealed class MainModuleProxy() : Proxy(NAME)
{
    public const string NAME = "MainModule";
}

public sealed class WindowProxy() : Proxy(NAME)
{
    public const string NAME = "Proxy";
}

public sealed class FestivalCarnivalProxy(FestivalCarnivalProxy.Transfer? data)
    : WindowProxy<FestivalCarnivalProxy, FestivalCarnivalProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int CarnivalID;
    }
}

public sealed class OffLineProxy(OffLineProxy.Transfer? data) : WindowProxy<OffLineProxy, OffLineProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int tips_index;
    }
}

/// <summary>What the panel of stars gives to the character page.</summary>
public sealed class CharUIProxy(CharUIProxy.Transfer? data) : WindowProxy<CharUIProxy, CharUIProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? updatecallback;
        /// <summary>The places whose upgrade has succeeded.</summary>
        public List<int> succList = [];
    }
}

/// <summary>The place whose stars are raised.</summary>
public sealed class EquipStarUpProxy(EquipStarUpProxy.Transfer? data) : WindowProxy<EquipStarUpProxy, EquipStarUpProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int index;
        public Action? onClose, updatecallback;
    }
}
