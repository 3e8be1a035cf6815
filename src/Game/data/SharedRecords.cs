namespace ClientLogic.Data;

/// <summary>Records for whoever has none of his own.</summary>
public static class SharedRecords
{
    extension<T>(T) where T : class, ICustomArray, new()
    {
        /// <summary>One that everybody shares for a moment: clean it, fill it, and use it at once.</summary>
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
        public static DItem GetDItem() => DItem.GetIns();
    }

    extension(DWeeksInfo)
    {
        public static DWeeksInfo GetDWeeksInfo() => DWeeksInfo.GetIns();
    }

    extension(GUILD_MEMBER)
    {
        public static GUILD_MEMBER GetStaticGuildMember() => GUILD_MEMBER.GetIns();
    }

    extension(EquipModelList)
    {
        public static EquipModelList GetStaticEquipModelList() => EquipModelList.GetIns();
    }

    extension(ClientFashionInfo)
    {
        public static ClientFashionInfo GetStaticFashionInfo() => ClientFashionInfo.GetIns();
    }
}
