namespace ClientLogic.Logic;

public sealed partial class LogicObjBox
{
    public IReadOnlyDictionary<long, ClientObj> GetObjMap() => objects;

    public ClientPlayer? GetClientPlayerByGUID(long char_guid) => GetClientPlayer(char_guid);

    public ClientSpecialObj? GetClientSpecialObj(uint obj_id) => GetClientObj(obj_id) as ClientSpecialObj;

    /// <summary>The object is used for another later.</summary>
    public void DeleteClientObj(ClientObj obj)
    {
        obj.CleanUp();
        switch (obj)
        {
            case ClientMainPlayer: break;
            case ClientPlayer player: players.Delete(player); break;
            case ClientMonster monster: monsters.Delete(monster); break;
            case ClientSpecialObj special: specialObjects.Delete(special); break;
            case ClientDisplayBox box: displayBoxes.Delete(box); break;
        }
    }

    public void UnRegisterClientObj(ClientObj obj) => objects.Remove(obj.GetCharGUID());
}
