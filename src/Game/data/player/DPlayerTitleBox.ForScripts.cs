namespace ClientLogic.Data;

public sealed partial class DPlayerTitleBox
{
    public void RemoveTitle(int title_id)
    {
        if (HasTitle(title_id))
            GetTitleInfo(title_id).CleanUp();
    }

    /// <summary>A title that is owned already gets the new end.</summary>
    public void InsertTitle(int title_id, uint end_time)
    {
        RemoveTitle(title_id);
        TitleList.Add(new TitleInfo { TitleID = title_id, EndTime = end_time });
    }

    public bool HasTitle(int title_id) => GetTitleInfo(title_id).IsValid();

    /// <summary>A title that is not valid when the player does not own it.</summary>
    public TitleInfo GetTitleInfo(int title_id)
    {
        probe.TitleID = title_id;
        return TitleList.FindItem(probe);
    }
}
