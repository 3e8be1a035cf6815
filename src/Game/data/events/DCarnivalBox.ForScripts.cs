namespace ClientLogic.Data;

public sealed partial class DCarnivalBox
{
    /// <summary>The place of the event in the list; -1 when the player has joined it already or the list is full.</summary>
    public int JoinCarnival(ulong carnival_id) =>
        GetCarnival(carnival_id) is null ? CarnivalList.Add(new CarnivalInfo { CarnivalID = carnival_id }) : -1;

    public void QuitCarnival(ulong carnival_id) => GetCarnival(carnival_id)?.CleanUp();

    public CarnivalInfo? GetCarnival(ulong carnival_id)
    {
        foreach (var carnival in CarnivalList.AsSpan())
            if (carnival.IsValid() && carnival.CarnivalID == carnival_id)
                return carnival;
        return null;
    }

    /// <summary>By its place in the list.</summary>
    public CarnivalInfo? FindCarnival(ushort carnival_id) => carnival_id < CarnivalList.GetMaxNum() ? CarnivalList[carnival_id] : null;

    /// <summary>A record that is not valid when there is none.</summary>
    public RetrieveInfo FindRetrieve(ushort retrieve_id) =>
        Array.Find(RetrieveList.ToArray(), missed => missed.IsValid() && missed.RetrieveID == retrieve_id) ?? new RetrieveInfo();
}
