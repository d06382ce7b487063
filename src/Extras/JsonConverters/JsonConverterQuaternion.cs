using System.Numerics;
using Newtonsoft.Json;

namespace Velkor.Extras.JsonConverters;

/// <summary>Converts a rotation to Euler angles in degrees, which apply in the order z, x, y.</summary>
public sealed class JsonConverterQuaternion : JsonConverterBase<Quaternion>
{
    // Rounding error in degrees. Without it, an angle just below 0 would be written as almost 360.
    const float Tolerance = 0.0057296f;

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var angles = JsonConverterVector3.Read(reader) * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
    }

    protected override void WriteJsonValue(Quaternion sourceValue, JsonWriter writer, JsonSerializer serializer)
    {
        var angles = Angles(sourceValue) * (180 / MathF.PI);
        JsonConverterVector3.Write(writer, new(Positive(angles.X), Positive(angles.Y), Positive(angles.Z)));
    }

    static Vector3 Angles(Quaternion q)
    {
        var sineOfX = 2 * (q.W * q.X - q.Y * q.Z);
        // Gimbal lock: when looking straight up or down, y and z turn around the same axis.
        if (MathF.Abs(sineOfX) > 0.99999f) return new(MathF.CopySign(MathF.PI / 2, sineOfX), 2 * MathF.Atan2(q.Y, q.W), 0);
        return new(
            MathF.Asin(sineOfX),
            MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
            MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)));
    }

    static float Positive(float degrees) => degrees switch
    {
        < -Tolerance => degrees + 360,
        > 360 - Tolerance => degrees - 360,
        _ => degrees,
    };
}
