/*
 * Reads the bytes of compiled methods and finds the numbers written as arguments of calls. Of
 * splits a body into instructions and resolves their operands. Calls runs through these once, in
 * the order in which they stand and without following jumps, and keeps a model of the evaluation
 * stack that holds only the known numbers of each value. Both are lazy, so a body is read only as
 * far as the caller goes on asking.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Code;

/// <summary>Compiled code as it stands in the game's programs, one instruction after another.</summary>
internal static class Instructions
{
    /// <summary>
    /// Keyed by the signed 16-bit value, so codes of two bytes, which begin with 0xFE, have
    /// negative keys.
    /// </summary>
    private static readonly Dictionary<short, OpCode> codes =
        typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    /// <summary>Each with its operand: a member where it names one, else a text or a number; null for none.</summary>
    public static IEnumerable<(OpCode Code, object? Operand)> Of(MethodBase method)
    {
        // Abstract and external methods have no body and yield nothing.
        var body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // Tokens in generic code may name type parameters, which can only be resolved with the
        // arguments of type and method.
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (var at = 0; at < body.Length;)
        {
            // The bytes FE 01 become 0xFE01, which is -511 as a short; any other first byte is the
            // whole code.
            var code = codes[body[at] == 0xFE ? (short)(0xFE00 | body[at + 1]) : body[at]];
            at += code.Size;
            yield return (code, code.OperandType switch
            {
                OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineField =>
                    method.Module.ResolveMember(BitConverter.ToInt32(body, at), ofType, ofMethod),
                OperandType.InlineString => method.Module.ResolveString(BitConverter.ToInt32(body, at)),
                OperandType.InlineI => BitConverter.ToInt32(body, at),
                OperandType.ShortInlineI => (int)(sbyte)body[at],
                _ when code.Value >= OpCodes.Ldc_I4_0.Value && code.Value <= OpCodes.Ldc_I4_8.Value => code.Value - OpCodes.Ldc_I4_0.Value,
                _ => null,
            });
            // Skips the operand, and must match its size exactly, or all that follows is misread.
            // A switch holds a count and a target for each case: three cases take 4 + 12 = 16
            // bytes.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
    }

    /// <summary>
    /// All calls with the whole numbers that are written for their arguments. Where one of two can be given, both stand there.
    /// </summary>
    public static IEnumerable<(OpCode Code, MethodBase Called, int[][] Numbers)> Calls(MethodBase method)
    {
        // One array for each value on the stack. An empty one means that no written number is
        // known, as after a calculation or a read of a variable.
        var stack = new Stack<int[]>();
        // Numbers of a choice that was jumped away from, waiting for the next push. For flag ? 3 :
        // 5 the code pushes 5, jumps, and pushes 3, so the argument becomes [5, 3].
        var either = Array.Empty<int>();
        var last = OpCodes.Nop;
        var isDropped = false;
        foreach (var (code, operand) in Of(method))
        {
            if (code.FlowControl == FlowControl.Call || code == OpCodes.Newobj)
            {
                var called = (MethodBase)operand!;
                var given = new int[called.GetParameters().Length][];
                // The last argument lies on top, so the array is filled from its end; the instance
                // lies below them all.
                for (var index = given.Length - 1; index >= 0; index--)
                    given[index] = Pop();
                yield return (code, called, given);
                if (!called.IsStatic && code != OpCodes.Newobj)
                    Pop();
                if (code == OpCodes.Newobj || called is MethodInfo { ReturnType: var type } && type != typeof(void))
                    Push([]);
                isDropped = false;
            }
            else if (code == OpCodes.Br || code == OpCodes.Br_S)
            {
                if (last != OpCodes.Pop)
                    either = [.. either, .. Pop()]; // the other choice is pushed next
                // Goes to the stack directly, because Push would use up what waits in either.
                if (isDropped)
                    stack.Push([]); // what "?." drops where there is nothing is still there where there is something
                isDropped = false;
            }
            else
            {
                // A pop straight after a conditional jump is the mark of "?." throwing away its
                // null.
                isDropped |= code == OpCodes.Pop && last.FlowControl == FlowControl.Cond_Branch;
                for (var left = Popped(code); left > 0; left--)
                    Pop();
                for (var left = Pushed(code); left > 0; left--)
                    Push(operand is int number ? [number] : []);
            }

            last = code;
        }

        // Reading without following jumps can lose step with the real stack, so an empty one gives
        // an unknown value instead of failing.
        int[] Pop() => stack.TryPop(out var top) ? top : [];

        void Push(int[] numbers)
        {
            stack.Push([.. either, .. numbers]);
            either = [];
        }
    }

    /// <summary>
    /// Counts by the name of the behaviour: Popref_popi_popi has three parts and takes three
    /// values. Calls handles the varying number of a call itself.
    /// </summary>
    private static int Popped(OpCode code) =>
        code.StackBehaviourPop is StackBehaviour.Pop0 or StackBehaviour.Varpop ? 0 : $"{code.StackBehaviourPop}".Split('_').Length;

    private static int Pushed(OpCode code) =>
        code.StackBehaviourPush is StackBehaviour.Push0 or StackBehaviour.Varpush ? 0 : $"{code.StackBehaviourPush}".Split('_').Length;
}
