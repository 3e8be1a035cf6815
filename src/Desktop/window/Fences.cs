using Silk.NET.OpenGL;

namespace Desktop;

/// <summary>Lets drawing be two pictures ahead at most: without a display nothing else keeps them from piling up in memory.</summary>
public sealed class Fences(GL gl) : IDisposable
{
    private const ulong Second = 1_000_000_000;

    private nint last;
    private nint lastButOne;

    public void Next()
    {
        Wait(lastButOne);
        lastButOne = last;
        last = gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
    }

    public void Dispose()
    {
        Wait(lastButOne);
        Wait(last);
    }

    private void Wait(nint fence)
    {
        if (fence == 0)
            return;
        gl.ClientWaitSync(fence, SyncObjectMask.Bit, Second);
        gl.DeleteSync(fence);
    }
}
