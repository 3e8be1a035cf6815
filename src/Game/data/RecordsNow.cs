namespace ClientLogic.Data;

/// <summary>
/// What the client asks of its records, at the time and by the tables of the running game. The records themselves know
/// neither, because a server in the same process has the same kind of records.
/// </summary>
public static class RecordsNow
{
    extension(DItem item)
    {
        public int GetEquipFight() => item.GetEquipFight(LocalModelManager.Instance);

        public void UpDateEquipFight() => item.UpDateEquipFight(LocalModelManager.Instance);
    }

    extension(ItemLocker locker)
    {
        [ForScripts]
        public bool Lock(int lockIndex, uint lockTimeout) => locker.Lock(lockIndex, lockTimeout, TimeAPI.GetTime());
    }

    extension(DWeeksInfo week)
    {
        [ForScripts]
        public int GetTrueStageNum() => week.GetTrueStageNum(LocalModelManager.Instance);
    }

    extension(DPlayerGameRunData run)
    {
        public bool IsSecretFreeTime() => run.IsSecretFreeTime(TimeAPI.GetTime());

        [ForScripts]
        public int GetSeaonOpenDailyNum(int weekID) => run.GetSeaonOpenDailyNum(weekID, TimeAPI.GetTime());
    }

    extension(PlayerDBShopBox shops)
    {
        public void OnDailyReset() => shops.OnDailyReset(LocalModelManager.Instance.Shop);
    }

    extension(MonthCardInfo card)
    {
        [ForScripts]
        public bool IsValidTime(int cardType) => card.IsValidTime(cardType, TimeAPI.GetTime());

        [ForScripts]
        public bool IsTimeValid(int timeDuration) => card.IsTimeValid(timeDuration, TimeAPI.GetTime());
    }

    extension(DGuild guild)
    {
        [ForScripts]
        public void OnCreate(long guildID, ushort banner, string name, ulong leader, GUILD_MEMBER member) =>
            guild.OnCreate(guildID, banner, name, leader, member, TimeAPI.GetTime());
    }

    extension(VipMemberInfo member)
    {
        [ForScripts]
        public bool IsVipMember() => !member.IsVipMemberTimeout(TimeAPI.GetTime());

        [ForScripts]
        public uint GetLeftTime() => member.GetLeftTime(TimeAPI.GetTime());
    }
}
