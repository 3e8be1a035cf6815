namespace ClientLogic.Data;

/// <summary>Records for whoever has none of his own.</summary>
public static class SharedRecords
{
    extension<T>(T) where T : class, ICustomArray, new()
    {
        /// <summary>One that everybody shares for a moment: clean it, fill it, and use it at once.</summary>
        [ForScripts]
        public static T GetIns() => Singletons.Get<T>();

        /// <summary>One that nobody has touched: what differs from it has changed.</summary>
        public static T Default() => Untouched<T>.One;
    }

    private static class Untouched<T> where T : new()
    {
        public static readonly T One = new();
    }

    extension(DItem)
    {
        [ForScripts]
        public static DItem GetDItem() => DItem.GetIns();
    }

    extension(DWeeksInfo)
    {
        [ForScripts]
        public static DWeeksInfo GetDWeeksInfo() => DWeeksInfo.GetIns();
    }

    extension(GUILD_MEMBER)
    {
        [ForScripts]
        public static GUILD_MEMBER GetStaticGuildMember() => GUILD_MEMBER.GetIns();
    }

    extension(EquipModelList)
    {
        [ForScripts]
        public static EquipModelList GetStaticEquipModelList() => EquipModelList.GetIns();
    }

    extension(ClientFashionInfo)
    {
        [ForScripts]
        public static ClientFashionInfo GetStaticFashionInfo() => ClientFashionInfo.GetIns();
    }
}
