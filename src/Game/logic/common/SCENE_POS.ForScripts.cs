namespace ClientLogic.GameCommon;

public sealed partial class SCENE_POS
{
    public POS GetPos() => Pos;

    public float GetDir() => Dir;

    public void SetDir(float dir) => Dir = dir;
}
