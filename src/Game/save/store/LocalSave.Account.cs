namespace Game.Save;

/// <summary>The account that plays, and the small counters that go with it.</summary>
public sealed partial class LocalSave
{
    /// <summary>Set while the player pays for a new name with a card.</summary>
    public bool IsUseConsumeItem;

    /// <summary>Whether the hero is still called like the account: the home screen asks for his name.</summary>
    public bool IsNameless =>
        CustomData[PlayerSlot.HasName] == 0 && CharName == Singletons.Get<SettingsStore>().GetString("Account_UserName");

    public string GetUserID() => userInfo.UserID_Temp is { Length: > 0 } id ? id : userInfo.UserID;

    public string GetUserName() => userInfo.UserName_Temp is { Length: > 0 } name ? name : userInfo.UserName;

    public void SetUserName(string name)
    {
        userInfo.UserName = name;
        userInfo.Refresh();
    }

    /// <summary>The form in which reports name the player: the low 40 bits behind a 0.</summary>
    public string GetServerUserIDSub() => $"0{userInfo.ServerUserID & 0xFF_FFFF_FFFF}";

    public void UserInfo_SetRebornCount(int count)
    {
        userInfo.reborncount = count;
        userInfo.Refresh();
    }

    public void Modify_RebornCount(int value) => UserInfo_SetRebornCount(userInfo.reborncount + value);
}
