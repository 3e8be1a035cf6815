using System.Numerics;

namespace Engine.Models;

internal sealed partial class Mesh
{
    /// <summary>
    /// A box whose eight corners are pieces of a ball, joined by edges and faces. Bevel is the part of the shortest half side that
    /// is round, Top narrows the upper end. The three bits of a corner's number say on which side it lies in x, y and z.
    /// </summary>
    private void AddBox(Form form)
    {
        var halfSize = form.Size / 2;
        var round = form.Bevel * Math.Min(halfSize.X, Math.Min(halfSize.Y, halfSize.Z));
        var usualCuts = form.Bevel > 0.5f ? 2 : 1;
        var cuts = form.Detail > 0 ? form.Detail : usualCuts;
        var corners = new Dictionary<(int Corner, int I, int J), int>();
        for (var corner = 0; corner < 8; corner++)
        {
            var sign = new Vector3((corner & 1) * 2 - 1, ((corner >> 1) & 1) * 2 - 1, (corner >> 2) * 2 - 1);
            for (var i = 0; i <= cuts; i++)
                for (var j = 0; j <= cuts - i; j++)
                {
                    var outward = Vector3.Normalize(new Vector3(i, j, cuts - i - j)) * sign;
                    var position = sign * (halfSize - new Vector3(round)) + outward * round;
                    var width = position.Y > 0 ? form.Top : 1;
                    corners[(corner, i, j)] = Add(position * new Vector3(width, 1, width), Vector3.Normalize(outward + sign * 0.12f));
                }
        }

        int At(int corner, int i, int j) => corners[(corner, i, j)];

        for (var corner = 0; corner < 8; corner++)
            for (var i = 0; i < cuts; i++)
            {
                for (var j = 0; j < cuts - i; j++)
                {
                    AddTriangle(At(corner, i, j), At(corner, i + 1, j), At(corner, i, j + 1));
                    if (i + j < cuts - 1)
                        AddTriangle(At(corner, i + 1, j), At(corner, i + 1, j + 1), At(corner, i, j + 1));
                }

                // The edges from this corner to its neighbours in x, y and z. Each edge is made once: from the lower corner.
                var last = cuts - i;
                if ((corner & 1) == 0)
                    AddQuad(At(corner, 0, i), At(corner, 0, i + 1), At(corner | 1, 0, i + 1), At(corner | 1, 0, i));
                if ((corner & 2) == 0)
                    AddQuad(At(corner, i, 0), At(corner, i + 1, 0), At(corner | 2, i + 1, 0), At(corner | 2, i, 0));
                if ((corner & 4) == 0)
                    AddQuad(At(corner, i, last), At(corner, i + 1, last - 1), At(corner | 4, i + 1, last - 1), At(corner | 4, i, last));
            }

        // The six faces, as their corners go round.
        for (var side = 0; side < 2; side++)
        {
            AddQuad(At(side, cuts, 0), At(side | 2, cuts, 0), At(side | 6, cuts, 0), At(side | 4, cuts, 0));
            AddQuad(At(side * 2, 0, cuts), At(side * 2 | 1, 0, cuts), At(side * 2 | 5, 0, cuts), At(side * 2 | 4, 0, cuts));
            AddQuad(At(side * 4, 0, 0), At(side * 4 | 1, 0, 0), At(side * 4 | 3, 0, 0), At(side * 4 | 2, 0, 0));
        }
    }
}
