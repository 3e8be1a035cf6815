using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>Where the object stands and goes.</summary>
public abstract partial class ClientObj
{
    private readonly SCENE_POS scenePos = new();
    private readonly MovingInfo moving = new();

    public SCENE_POS GetScenePos() => scenePos;

    public void SetScenePos(SCENE_POS position) => scenePos.CopyFrom(position);

    public void OnMoveTo(POS destPos, POS scrPos)
    {
        moving.DestPos.CopyFrom(destPos);
        moving.SrcPos.CopyFrom(scrPos);
        moving.StartTick = TimeAPI.GetTick();
    }
}
