/*
 * Checks the JSON form of vectors, rotations and enum values, and a converter for dictionaries
 * with integer keys. Values are written with the settings of JsonLibraryExtensions and, for
 * rotations, read back with the same ones. The dictionary test uses settings of its own, with just
 * the converter under test.
 */
using System.Numerics;
using Velkor.Zentrix.Net.Json;
using Velkor.Extras.JsonConverters;

namespace Extras.Tests.JsonConverters;

public sealed class JsonConvertersTests
{
    public static TheoryData<object, string> Values => new()
    {
        { new Vector3(1.23456f, -0.0004f, 2), """{"x":1.234,"y":0.0,"z":2.0}""" },
        { Quaternion.CreateFromYawPitchRoll(-MathF.PI / 4, 0.5f, 1), """{"x":28.647,"y":315.0,"z":57.295}""" },
        { DayOfWeek.Friday, "\"Friday\"" },
    };

    [Theory, MemberData(nameof(Values))]
    public void Vectors_rotations_and_names_are_written_readably(object value, string json) =>
        Assert.Equal(json, JsonLibraryExtensions.Serialize(value));

    [Theory]
    [InlineData(30, 200, 60)]
    [InlineData(-90, 45, 0)]
    public void Rotations_survive_serialization(float x, float y, float z)
    {
        var rotation = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(y), float.DegreesToRadians(x), float.DegreesToRadians(z));
        var json = JsonLibraryExtensions.Serialize(rotation);
        var read = JsonConverter.DeserializeFromJson<Quaternion>(json, JsonLibraryExtensions.settings);
        // A quaternion and its negative are the same rotation, so the absolute dot product is
        // compared with 1.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(rotation, read)), 0.0001f);
    }

    [Fact]
    public void A_dictionary_with_numbers_for_keys_is_filled_in_place()
    {
        var settings = new Newtonsoft.Json.JsonSerializerSettings { Converters = [new JsonConverterDictionaryIntKey<Config>()] };
        var configs = new Dictionary<int, Config?> { [1] = new(["pix"], []), [2] = new([], []) };

        // Key 1 exists and is merged into, key 2 is overwritten with null, and -3 is added.
        JsonConverter.PopulateObject(new Holder(configs), """{"configs": {"1": {"groupMap": {"a": 5}}, "2": null, "-3": {}}}""", settings);

        Assert.Equal([1, 2, -3], configs.Keys);
        // The group comes from the JSON, while "pix" shows that the existing object was kept.
        Assert.Equal((5, "pix"), (configs[1]!.groupMap["a"], configs[1]!.paymentMethods[0]));
        Assert.Null(configs[2]);
        // An array in place of an object gives an empty dictionary, not an exception.
        Assert.Empty(JsonConverter.DeserializeFromJson<Dictionary<int, Config?>>("[1, 2]", settings)!);
    }

    sealed record Config(string[] paymentMethods, Dictionary<string, int> groupMap);

    sealed record Holder(Dictionary<int, Config?> configs);
}
