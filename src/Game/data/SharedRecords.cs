namespace ClientLogic.Data;

/// <summary>Records of each class that callers use without making one of their own.</summary>
public static class SharedRecords
{
    extension<T>(T) where T : class, ICustomArray, new()
    {
        /// <summary>A record that all callers share. Whoever takes it cleans it, fills it and uses it at once.</summary>
        [ForScripts]
        public static T GetIns() => Singletons.Get<T>();

        /// <summary>A record with its default values, which nobody changes. Others are compared with it.</summary>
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
